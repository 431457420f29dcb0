using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Gifts;

/// <summary>Tells the player that a character, by now a good friend, can answer gifts with a special voice.</summary>
public sealed class VoiceGetWindow : ModalWindow
{
    public UnitInfo Unit { get; set; } = null!;

    protected override void OnOpening()
    {
        var who = ResourceManager.CharacterDatabase.GetUnitName(Unit.UnitId);
        Node.SetPicture("Behind/Face", $"peeping_{who}");
        Node.SetPicture("Hands", $"hands_{who}");
        Node.SetText("Words", AppText.Common("ApproachVoiceGet", Unit.CharacterName));
        PlaySound(SoundId.SE_0170_VeryHappy);
        DialogueBalloon.PlayVoiceFor(Unit.UnitId, "！");
    }
}

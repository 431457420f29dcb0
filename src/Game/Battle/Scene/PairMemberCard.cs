using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The card of the leader or the partner, with face, totem and skill gauge. While it glows, a text says what the player can do.</summary>
public sealed class PairMemberCard : EngineBehaviour
{
    public Image? Paper, Light, Portrait, TotemIcon;
    public Label? Name, Note, GaugeLabel;
    public Node? FullGauge;

    /// <summary>The gauge of the skill. It turns pale while the skill is banned, unless the card glows.</summary>
    public CanvasGroup? SkillGaugeCanvasGroup;

    private PuzzleStage? stage;
    private string portraitName = "";
    private int slot;
    private bool isFull, isSkillBanned;
    private EPlayAdvice advice;

    /// <summary>What the player should do now: match pieces, let groups grow (in a fever), or hit the villain (in the rush).</summary>
    private enum EPlayAdvice { Match, Grow, Hit }

    public void Setup(PuzzleStage battle, int index)
    {
        if (index >= battle.CharaList.Length || battle.CharaList[index].Chara is not { } unit) return;
        (stage, slot) = (battle, index);
        var colour = ImageExtensions.GetColourName(battle.CharaList[index].ColorType);
        var who = ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId);
        portraitName = who + "_portrait";
        Paper.ShowPictureIfFound("battle_card_" + colour);
        Light.ShowPictureIfFound($"battle_card_{colour}_lit");
        TotemIcon.ShowPictureIfFound(ResourceManager.CharacterDatabase.GetTotemIconName(unit.UnitId));
        if (Name is not null)
            (Name.Text, Name.OutlineColour) = (unit.CharacterName, PanelColours.GetTextOutlineColour(battle.CharaList[index].ColorType));
        PreloadPictures(Node, true);
        ResourceManager.LoadAsset<Sprite>(portraitName + "_joy")?.Preload();
        Refresh();
    }

    protected override void LateUpdate()
    {
        if (stage is not { } battle) return;
        var banned = battle.Gauges.IsSkillBanned(slot);
        var full = battle.Skills.GetPlayerSkill(slot) is { SkillActivateCount: > 0 } skill
            && battle.Gauges.SkillCount[slot] >= skill.SkillActivateCount && !banned;
        // In the lesson about skills, the card gives no advice for the fever until the skill can be used: the advice would cover the filling gauge.
        var now = battle.Tutorial is { BlockSkills: true, NoSkills: false } ? EPlayAdvice.Match
            : battle.Rush.IsRushTime ? EPlayAdvice.Hit : battle.Fever.IsFollowUpTime ? EPlayAdvice.Grow : EPlayAdvice.Match;
        if (full == isFull && banned == isSkillBanned && now == advice) return;
        (isFull, isSkillBanned, advice) = (full, banned, now);
        Refresh();
    }

    private void Refresh()
    {
        var cheers = advice != EPlayAdvice.Match;
        // In the rush, only the leader's card glows. Otherwise a card glows if its skill is ready.
        // The leader's card also glows while it gives advice for a fever.
        var glows = advice == EPlayAdvice.Hit ? slot == 0 : isFull || (cheers && slot == 0);
        Light?.Node.SetActive(glows);
        FullGauge?.SetActive(glows);
        Note?.Text = advice == EPlayAdvice.Hit ? "たたけ たたけ！" : isFull || !cheers ? "スキル つかえる！" : "そだてて いっきに！";
        SkillGaugeCanvasGroup?.Alpha = isSkillBanned && !glows ? 0.6f : 1;
        GaugeLabel?.Text = isSkillBanned ? "お休み" : "スキル";
        Portrait.ShowPictureIfFound(cheers ? portraitName + "_joy" : portraitName);
    }
}

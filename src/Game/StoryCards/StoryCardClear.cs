using Rokkaku.Rules.State;

namespace Rokkaku.Game.StoryCards;

/// <summary>Celebrates that the player has cleared a story, an event or a tower.</summary>
public sealed class StoryCardClear : ModalWindow
{
    /// <summary>The group id of the story at whose end the crumpled King is smoothed out.</summary>
    private const int KingStoryGroupId = 3;

    private static readonly Dictionary<int, string> TextKeysByGroup = new()
    {
        [1] = "CardClearTutorial",
        [2] = "CardClearEasy",
        [KingStoryGroupId] = "CardClearNormal",
        [4] = "CardClearHard",
        [30110] = "CardClearExperience",
    };

    public int GroupId { get; set; }

    /// <summary>The key of a text to show in place of the story's usual one.</summary>
    public string? Text { get; set; }

    protected override void OnOpening()
    {
        Node.SetText("Words", AppText.Common(Text ?? TextKeysByGroup.GetValueOrDefault(GroupId, "CardClearCommon")));
        Node.ShowPart("Middle", GroupId != KingStoryGroupId);
        Node.ShowPartIfPresent("King", GroupId == KingStoryGroupId);
        if (GroupId == 1) AppClient.AppSettings.BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuideTutorialCard);
        PlaySound(SoundId.SE_0170_VeryHappy);
    }
}

using Rokkaku.Rules.State;

namespace Rokkaku.Game.StoryCards;

/// <summary>A whole story has been told: everybody bows. It waits for a tap.</summary>
public sealed class StoryCardClear : ModalWindow
{
    /// <summary>The story that ends with the King smoothed out.</summary>
    private const int LastStory = 3;

    private static readonly Dictionary<int, string> Labels = new()
    {
        [1] = "CardClearTutorial",
        [2] = "CardClearEasy",
        [LastStory] = "CardClearNormal",
        [4] = "CardClearHard",
        [30110] = "CardClearExperience",
    };

    public int GroupId { get; set; }

    /// <summary>When something else is to be said than what suits the story.</summary>
    public string? Text { get; set; }

    protected override void Enter()
    {
        Node.SetText("Words", AppText.Common(Text ?? Labels.GetValueOrDefault(GroupId, "CardClearCommon")));
        Node.Show("Middle", GroupId != LastStory);
        Node.TryShow("King", GroupId == LastStory);
        if (GroupId == 1) AppClient.AppSettings.Guide.SetOnce(SpotTutorial.Id.BeginnersGuideTutorialCard);
        PlaySound(SoundId.SE_0170_VeryHappy);
    }
}

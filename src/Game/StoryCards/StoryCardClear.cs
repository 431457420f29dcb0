using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.StoryCards;

/// <summary>A whole story has been told: everybody bows. It waits for a tap.</summary>
public sealed class StoryCardClear : ModalWindow
{
    private static readonly Dictionary<int, string> Labels = new()
    {
        [1] = "CardClearTutorial",
        [2] = "CardClearEasy",
        [3] = "CardClearNormal",
        [4] = "CardClearHard",
        [30110] = "CardClearExperience",
    };

    public int GroupId { get; set; }

    /// <summary>When something else is to be said than what suits the story.</summary>
    public string? Text { get; set; }

    protected override void Enter()
    {
        Node.SetText("Words", AppText.Common(Text ?? Labels.GetValueOrDefault(GroupId, "CardClearCommon")));
        if (GroupId == 1) AppClient.AppSettings.Guide.SetOnce(SpotTutorial.Id.BeginnersGuideTutorialCard);
        PlaySound(SoundId.SE_0170_VeryHappy);
    }
}

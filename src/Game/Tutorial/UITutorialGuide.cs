using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.State;
using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Game.Tutorial;

/// <summary>The beginner's guide: a card that shows the next of nine tasks. It disappears once all are done.</summary>
public sealed class UITutorialGuide : EngineBehaviour
{
    /// <summary>For each task: the key of its text, the number of its help page, and the button that leads to it, if there is one.</summary>
    private static readonly OrderedDictionary<SpotTutorial.Id, (string Text, int Help, HomeScene.ButtonId? Way)> TaskDefinitions = new()
    {
        [BeginnersGuidePresentBox] = ("BeginnerGuidePresent", 22, HomeScene.ButtonId.PresentBox),
        [BeginnersGuideUnits] = ("BeginnerGuideGasha", 13, HomeScene.ButtonId.Gacha),
        [BeginnersGuideTutorialCard] = ("BeginnerGuideTutorialCard", 7, HomeScene.ButtonId.StoryCard),
        [BeginnersGuideLimitRelease] = ("BeginnerGuideLimitRelease", 14, HomeScene.ButtonId.CharaCatalog),
        [BeginnersGuideChallenge] = ("BeginnerGuideChallenge", 23, HomeScene.ButtonId.Challenge),
        [BeginnersGuideChallengeReward] = ("BeginnerGuideChallengeClear", 23, HomeScene.ButtonId.Challenge),
        [BeginnersGuideFurnitureShop] = ("BeginnerGuideShop", 3, HomeScene.ButtonId.FurnitureShop),
        [BeginnersGuideMansionLevel] = ("BeginnerGuideMansionLevel", 16, null),
        [BeginnersGuideScoreAttack] = ("BeginnerGuideScoreAttack", 27, HomeScene.ButtonId.StoryCard),
    };

    public Node? Root;
    public Image? Flags, Teacher;
    public Label? TextLabel;

    private SpotTutorial.Id shownTaskId;

    private enum ButtonId { GoThere, OpenHelp }

    private static StoryCardDatabase CardDatabase => ResourceManager.StoryCardDatabase;

    private static GuideSteps GuideSteps => AppClient.AppSettings.BeginnersGuide;

    protected override bool AcceptsButtons => base.AcceptsButtons && shownTaskId != 0;

    protected override void OnCreated()
    {
        Root?.SetActive(false);
        BindButtons<ButtonId>(Node, HandleButton);
    }

    /// <summary>Leads the player to the task, or opens the help about it. For raising the house's level there is only the help.</summary>
    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.OpenHelp || TaskDefinitions[shownTaskId].Way is not { } way)
            WebPages.OpenWebViewHelp(TaskDefinitions[shownTaskId].Help);
        else if (HomeScene.Instance is { Buttons: { AcceptsPresses: true } buttons })
        {
            if (FindTaskStoryCard() is { } story) AppClient.AppSettings.SetCurrentStoryCard(story);
            buttons.OnClicked(way);
        }
    }

    /// <summary>Finds the story card at which the book of stories should open for the task, if there is one.</summary>
    private StoryCardInfo? FindTaskStoryCard() => shownTaskId switch
    {
        BeginnersGuideTutorialCard => Array.Find(CardDatabase.GetCardAllByGroupId(StoryCardGroupId.Tutorial),
            static card => !card.progress.card_clear),
        BeginnersGuideScoreAttack => CardDatabase.GetCardForSelect(true).FirstOrDefault(static card => card.IsScoreAttack),
        _ => null,
    };

    protected override void Update()
    {
        if (shownTaskId == 0 ? GuideSteps.IsStepMarked(BeginnersGuide) : GuideSteps.HasNewlyCompletedStep)
            Setup((SpotTutorial.Id)GuideSteps.AdvanceToNextStep());
    }

    /// <summary>Shows a task.</summary>
    /// <param name="thing">The task, or 0 if all are done.</param>
    private void Setup(SpotTutorial.Id thing)
    {
        // Updates the flags even if the shown task stays the same: the player may have completed a later one.
        Flags?.FillAmount = TaskDefinitions.Keys.Count(GuideSteps.IsStepMarked) / (float)TaskDefinitions.Count;
        if (thing == shownTaskId) return;
        var isNew = shownTaskId == 0;
        shownTaskId = thing;
        if (thing == 0)
        {
            Teacher?.Sprite = ResourceManager.LoadAsset<Sprite>("guide_friend");
            PlayClip("GuideLeaves");
            return;
        }
        TextLabel?.Text = AppText.Common(TaskDefinitions[thing].Text);
        Root?.SetActive(true);
        PlayClip(isNew ? "GuideRises" : "GuideTaps");
    }

    private void PlayClip(string clip) => Root?.Get<ClipPlayer>()?.Play(clip);
}

using Rokkaku.Game.Framework;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.State;
using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Game.Tutorial;

/// <summary>The beginner's bookmark: nine things to do, one after the other. It goes once all are done.</summary>
public sealed class UITutorialGuide : EngineBehaviour
{
    /// <summary>What it says, and the page of the help that tells more.</summary>
    private static readonly OrderedDictionary<SpotTutorial.Id, (string Text, int Help)> Things = new()
    {
        [BeginnersGuidePresentBox] = ("BeginnerGuidePresent", 22),
        [BeginnersGuideUnits] = ("BeginnerGuideGasha", 13),
        [BeginnersGuideTutorialCard] = ("BeginnerGuideTutorialCard", 7),
        [BeginnersGuideLimitRelease] = ("BeginnerGuideLimitRelease", 14),
        [BeginnersGuideChallenge] = ("BeginnerGuideChallenge", 23),
        [BeginnersGuideChallengeReward] = ("BeginnerGuideChallengeClear", 23),
        [BeginnersGuideFurnitureShop] = ("BeginnerGuideShop", 3),
        [BeginnersGuideMansionLevel] = ("BeginnerGuideMansionLevel", 16),
        [BeginnersGuideScoreAttack] = ("BeginnerGuideScoreAttack", 27),
    };

    public Node? Root;
    public Image? Flags, Teacher;
    public Label? Words;

    private SpotTutorial.Id shown;

    private enum Button { OpenHelp }

    private static GuideSteps Guide => AppClient.AppSettings.Guide;

    protected override bool HearsButtons => shown != 0;

    protected override void Created()
    {
        Root?.SetActive(false);
        Bind<Button>(Node, _ => WebPages.OpenWebViewHelp(Things[shown].Help));
    }

    protected override void Update()
    {
        if (shown == 0 ? Guide.Check(BeginnersGuide) : Guide.IsDirty) Setup((SpotTutorial.Id)Guide.GetId());
    }

    /// <param name="thing">The next one; 0 when there is none left.</param>
    private void Setup(SpotTutorial.Id thing)
    {
        if (thing == shown) return;
        var isNew = shown == 0;
        shown = thing;
        Flags?.FillAmount = Things.Keys.Count(Guide.Check) / (float)Things.Count;
        if (thing == 0)
        {
            Teacher?.Sprite = ResourceManager.LoadAsset<Sprite>("guide_friend");
            Move("GuideLeaves");
            return;
        }
        Words?.Text = AppText.Common(Things[thing].Text);
        Root?.SetActive(true);
        Move(isNew ? "GuideRises" : "GuideTaps");
    }

    private void Move(string clip) => Root?.Get<ClipPlayer>()?.Play(clip);
}

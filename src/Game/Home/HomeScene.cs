using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Rooms;
using Rokkaku.Game.Server;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using static Rokkaku.Game.Tutorial.UITutorial;

namespace Rokkaku.Game.Home;

/// <summary>The door of the house: who has come in, what they own, and the way into the battle.</summary>
public sealed partial class HomeScene : SceneBase
{
    private const string BattleScene = "PuzzleScene";

    private readonly HouseStill still;
    private readonly Homecoming homecoming;
    private bool isLeaving;

    public HomeScene() => (still, homecoming) = (new(this), new(this));

    /// <summary>Who dances on the roof when nobody is invited; none until they are wanted.</summary>
    public ulong[]? PassersBy { get; set; }

    /// <summary>Who is in the halls, until the player leaves the house.</summary>
    public HallMemory Halls => field ??= new HallMemory(AppClient.AppSettings, ResourceManager.Progress.Units, World.Random);

    /// <summary>What the pages of decks are about.</summary>
    public DeckVisit Decks { get; set; } = new();

    public static HomeScene? Instance => World.Current.Service<HomeScene>();

    protected override void Started()
    {
        World.Services[typeof(HomeScene)] = this;
        base.Started();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (Instance == this) World.Services.Remove(typeof(HomeScene));
    }

    protected override void Update()
    {
        base.Update();
        transition?.Update();
        // Between two things that are told, the key would ask for the title.
        if (!homecoming.IsTelling && IsBackButtonOn() && (Tutorial is null || frame?.Held == HomeView.Return)) OnClicked(ButtonId.Back);
    }

    protected override void PostInit() => StartRoutine(CoWelcome());

    private IEnumerator<Wait?> CoWelcome()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Home"]);
        yield return Wait.Until(() => ResourceManager.IsPlayerDataReady);
        transition = new TransitionCtl(InstantiateTemplate(ResourceManager.LoadAsset<Template>("PageFade"), Node)?.Find("Shade"));
        frame = InstantiateTemplate(ResourceManager.LoadAsset<Template>("HeaderFooter"), Node)?.Get<HomeFrame>();
        frame?.Serve(OnClicked);
        ChangePaper(AppClient.AppOptions.Paper);
        if (Step != StepId.Completed && InstantiateTemplate(ResourceManager.LoadAsset<Template>(nameof(UITutorial)), Node)?.Get<UITutorial>() is { } teacher)
        {
            yield return StartRoutine(CoTeach(teacher));
            yield break;
        }
        yield return StartRoutine(CoEnter(FindFirstPage()));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        ShowFrame();
        StartRoutine(CoServePages());
        if (CurrentId == PageId.Mansion)
        {
            StartRoutine(homecoming.CoTell(PrevSceneName is "TitleScene" or "DownloadScene"));
            yield break;
        }
        yield return Wait.Until(() => UIManager.FadeController is null or { CurrentState: FadeController.EState.None });
        Current!.OpenSpotTutorial();
    }

    /// <summary>After a battle the player goes on where it has led; the house is for who gave up, and for those who come from outside.</summary>
    private static PageId FindFirstPage()
    {
        // The first lessons bring nothing.
        if (PrevSceneName != BattleScene || ResourceManager.PlayerData.LastBattleResult is not { IsRetire: false }) return PageId.Mansion;
        var wanted = ResourceManager.StoryCardDatabase.GetCurrentCard() is { IsFreeBattle: true } ? PageId.BattlePrepare : PageId.BattleResult;
        if (Exists(wanted)) return wanted;
        StoryAdvance.Count(World.Current.SceneArgument as BattlePlan ?? new(), ResourceManager.PlayerData.LastBattleResult ?? new());
        return PageId.Mansion;
    }

    /// <summary>Leaves for a battle. The server says whether it may begin.</summary>
    public void StartBattle(BattlePlan plan) => StartRoutine(CoBattle(plan));

    /// <param name="plan">The battle.</param>
    /// <param name="opening">What the page shows once the server has agreed.</param>
    public IEnumerator<Wait?> CoBattle(BattlePlan plan, IEnumerator<Wait?>? opening = null)
    {
        isLeaving = true;
        yield return StartRoutine(PuzzleScene.CoEnter(this, plan, opening));
        isLeaving = false;
    }
}

using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Home;

/// <summary>The door of the house: who has come in, what they own, and the way into the battle.</summary>
public sealed partial class HomeScene : SceneBase
{
    private const string BattleScene = "PuzzleScene";
    private const int TrainingGroup = 30110;

    private bool isLeaving;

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
        if (IsBackButtonOn()) OnClicked(ButtonId.Back);
    }

    protected override void PostInit() => StartRoutine(CoWelcome());

    private IEnumerator<Wait?> CoWelcome()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Home"]);
        yield return Wait.Until(() => ResourceManager.IsPlayerDataReady);
        transition = new TransitionCtl(InstantiateTemplate(ResourceManager.LoadAsset<Template>("PageFade"), Node)?.Find("Shade"));
        frame = InstantiateTemplate(ResourceManager.LoadAsset<Template>("HeaderFooter"), Node)?.Get<HomeFrame>();
        frame?.Serve(OnClicked);
        yield return StartRoutine(CoEnter(FindFirstPage()));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        frame?.Show(HomePage.Of(CurrentId).View ?? HomeView.Page());
        StartRoutine(CoServePages());
        yield return StartRoutine(CoTellNews());
    }

    /// <summary>After a battle the player goes on where it has led; the house is for who gave up, and for those who come from outside.</summary>
    private static PageId FindFirstPage()
    {
        if (PrevSceneName != BattleScene || ResourceManager.PlayerData.LastBattleResult is { IsRetire: true }) return PageId.Mansion;
        var wanted = ResourceManager.StoryCardDatabase.GetCurrentCard() is { IsFreeBattle: true } ? PageId.BattlePrepare : PageId.BattleResult;
        if (Exists(wanted)) return wanted;
        CountForStory();
        return PageId.Mansion;
    }

    /// <summary>What the page of results does while it tells of it; without that page it is done here.</summary>
    private static void CountForStory()
    {
        var story = ResourceManager.StoryCardDatabase;
        if (story.GetCurrentCard() is not { } card || ResourceManager.PlayerData.LastBattleResult is not { } battle) return;
        story.UpdateCurrentMission(card);
        if (battle.IsVictory && story.GetCurrentMission(card) is { } step) ResourceManager.Progress.Cards.Of(step).enemy_clear = true;
        story.UpdateMission(card, battle.IsVictory);
        // The card stays, and leads to its next step.
        AppClient.AppSettings.CurrentStorycard = [card.Id, 0];
        ResourceManager.Progress.Cards.SetupMissions();
    }

    /// <summary>The next step of the story, with the player's deck. The server says whether it may begin.</summary>
    private IEnumerator<Wait?> CoBattle()
    {
        isLeaving = true;
        var card = FindCard();
        AppClient.AppSettings.SetCurrentStoryCard(card);
        yield return StartRoutine(PuzzleScene.CoEnter(this, BattlePlan.Of(card)));
        isLeaving = false;
    }

    /// <summary>The card that the player has come to, or the next open one of the story; when all is told, the last.</summary>
    private static StoryCardInfo FindCard()
    {
        var story = ResourceManager.StoryCardDatabase;
        if (story.GetCurrentCard() is { IsPermanent: true } current && current.GroupId != TrainingGroup) return current;
        var isStory = (StoryCardInfo card) => card.IsPermanent && card.GroupId != TrainingGroup;
        return story.GetCardForSelect(false, false).Find(card => isStory(card) && !card.IsCleared) ?? Array.FindLast(story.GetCardAll(), card => isStory(card))!;
    }
}

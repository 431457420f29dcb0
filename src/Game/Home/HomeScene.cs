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
    }

    protected override void PostInit() => StartRoutine(CoWelcome());

    /// <summary>Leaves for the battle, once.</summary>
    public void GoToBattle()
    {
        if (isLeaving) return;
        isLeaving = true;
        StartRoutine(CoGoToBattle());
    }

    private IEnumerator<Wait?> CoWelcome()
    {
        AudioManager.Instance.MatchCueSheets(["BuiltIn", "Common", "Home"]);
        transition = new TransitionCtl(InstantiateTemplate(ResourceManager.LoadAsset<Template>("PageFade"), Node)?.Find("Shade"));
        yield return Wait.Until(() => ResourceManager.IsPlayerDataReady);
        // There are no pages yet that lead through the gains of a battle, so the player is read anew.
        if (PrevSceneName == BattleScene) yield return StartRoutine(ResourceManager.Instance.CoReadPlayer());
        WebApiManager.Session.IsInPuzzle = false;
        yield return StartRoutine(CoEnter(PageId.Mansion));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        StartRoutine(CoServePages());
    }

    /// <summary>The next step of the story, with the player's deck. The server says whether it may begin.</summary>
    private IEnumerator<Wait?> CoGoToBattle()
    {
        var card = FindCard();
        AppClient.AppSettings.SetCurrentStoryCard(card);
        yield return StartRoutine(PuzzleScene.CoEnter(this, BattlePlan.Of(card)));
        isLeaving = false;
    }

    /// <summary>The card that the player has come to; at the end of the story the last one.</summary>
    private static StoryCardInfo FindCard() =>
        ResourceManager.StoryCardDatabase.GetCurrentCard() is { IsPermanent: true } card ? card
        : Array.FindLast(ResourceManager.StoryCardDatabase.GetCardAll(), other => other.IsPermanent)!;
}

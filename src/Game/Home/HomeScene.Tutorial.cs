using Rokkaku.Game.Battle;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Game.StoryCards;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;
using static Rokkaku.Game.Tutorial.UITutorial;

namespace Rokkaku.Game.Home;

/// <summary>
/// The first hour: the opening, two lessons, the first draw, the third lesson, and a tour through the house. Each start goes on at the step
/// that was reached.
/// </summary>
public sealed partial class HomeScene
{
    /// <summary>The teacher, as long as there is something to learn.</summary>
    public UITutorial? Tutorial { get => field.OrNull(); private set; }

    /// <summary>Leaves for the lesson of the present step.</summary>
    public void GotoTutorialPuzzle()
    {
        var settings = ResourceManager.Master.GlobalSettings;
        var id = Step switch { StepId.Battle1 => settings.TutorialEnemy1Id, StepId.Battle2 => settings.TutorialEnemy2Id, _ => settings.TutorialEnemy3Id };
        if (isLeaving || ResourceManager.CharacterDatabase.GetEnemyData(id) is not { } enemy || ResourceManager.StoryCardDatabase.GetCardById((int)StoryCardId.Default) is not { } card) return;
        isLeaving = true;
        // The server hears of the last one only, and from the battle itself.
        StartRoutine(CoFadeTo(BattleScene, BattlePlan.Of(card, enemy: enemy) with { Level = Math.Max(1, enemy.LevelMin) }));
    }

    /// <summary>The page of the step that the player has reached; none when a lesson has to begin.</summary>
    private static PageId FindTutorialPage(bool isBack) => Step switch
    {
        StepId.Start => PageId.Opdemo,
        StepId.Gacha => PageId.CharacterGacha,
        StepId.Battle3 when isBack => PageId.BattleResult,
        StepId.Mansion => PageId.Mansion,
        _ => PageId.None,
    };

    /// <summary>Rooms don't answer: the teacher is still talking.</summary>
    public bool IsDisableTapRoom { get; set; }

    /// <summary>Says what there is to say about a page of the third lesson, and lights the way on. Nothing once the lessons are over.</summary>
    public static IEnumerator<Wait?> CoExplain(params int[] messages)
    {
        if (Instance is not { Tutorial: { } teacher } home) yield break;
        yield return Wait.Seconds(0.5f);
        foreach (var message in messages) yield return PopupAndWait(message);
        home.Frame?.Held = HomeView.Next;
        teacher.Point(home.Frame?.Main);
    }

    /// <summary>During the tour only the first room can be looked into.</summary>
    internal bool CanLookInto(int room) => Tutorial is null || (!IsDisableTapRoom && room == HouseTour.FirstRoom);

    /// <summary>Takes the player on from where the last scene, or the last start, has ended.</summary>
    private IEnumerator<Wait?> CoTeach(UITutorial teacher)
    {
        (Tutorial, IsDisableTapRoom) = (teacher, true);
        frame?.Held = HomeView.None;
        var isBack = PrevSceneName == BattleScene;
        if (NextStep(isBack) is var next && next != Step) SetStep(next);
        // The nine things to do begin with the house.
        if (Step is StepId.Mansion || (Step is StepId.Battle3 && isBack)) AppClient.AppSettings.Guide.SetOnce(SpotTutorial.Id.BeginnersGuide);
        var page = FindTutorialPage(isBack);
        if (page == PageId.None)
        {
            GotoTutorialPuzzle();
            yield break;
        }
        yield return StartRoutine(CoEnter(page));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        StartRoutine(CoServePages());
        if (Current is OpCutScene opening)
        {
            while (opening.IsPlaying) yield return null;
            SetStep(StepId.Battle1);
            GotoTutorialPuzzle();
        }
        else if (Current is Mansion house) yield return StartRoutine(CoShowHouse(teacher, house));
    }

    private static StepId NextStep(bool isBack) => Step switch
    {
        StepId.Battle1 when isBack => StepId.Battle2,
        StepId.Battle2 when isBack => StepId.Gacha,
        StepId.Gacha when ResourceManager.PlayerData.TutorialGashadecideFlag => StepId.Battle3,
        var same => same,
    };

    /// <summary>A page has come in while the teacher is there.</summary>
    private IEnumerator<Wait?> CoGoOnTeaching(UITutorial teacher)
    {
        if (Current is StoryCardWindow story)
        {
            while (story.IsTelling) yield return null;
            yield return Wait.Seconds(0.5f);
            yield return PopupAndWait(400140);
            SetStep(StepId.Mansion);
            RegisterNextPage(PageId.Mansion);
        }
        else if (Current is Mansion house) yield return StartRoutine(CoShowHouse(teacher, house));
    }

    private IEnumerator<Wait?> CoShowHouse(UITutorial teacher, Mansion house)
    {
        while (UIManager.FadeController is { CurrentState: not FadeController.EState.None }) yield return null;
        yield return StartRoutine(new HouseTour(this, teacher, house).Co());
        SetStep(StepId.Completed);
        PlayerEvents.TellTourDone();
        yield return StartRoutine(CoOpenGame());
        teacher.Node.Destroy();
        Tutorial = null;
        frame?.Held = null;
        yield return StartRoutine(homecoming.CoTell(true));
    }

    /// <summary>The server may have more for somebody who knows the game.</summary>
    private static IEnumerator<Wait?> CoOpenGame()
    {
        ApiCall master;
        do
        {
            master = WebApiManager.Post(new ApiMaster());
            yield return Wait.Until(() => master.IsDone);
        }
        while (master.StatusCode != WebApiStatus.OK);
    }
}

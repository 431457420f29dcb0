using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Home;
using Rokkaku.Game.StoryCards;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;
using static Rokkaku.Game.Tutorial.UITutorial;

namespace Rokkaku.Game.Tutorial;

/// <summary>
/// The tutorial: the opening, two lessons (battles), the first parcel draw, the third lesson, and a tour through the house. After a restart it
/// continues at the step that was reached.
/// </summary>
public sealed class TutorialFlow(HomeScene home)
{
    /// <summary>The teacher, who is there until the tutorial is over. Null afterwards.</summary>
    public UITutorial? Teacher { get => field.OrNull(); private set; }

    /// <summary>Whether taps on all rooms are ignored, even on the first one. Only matters during the tutorial.</summary>
    public bool IsDisableTapRoom { get; set; }

    /// <summary>Leaves for the battle of the current lesson.</summary>
    public void GotoTutorialPuzzle()
    {
        var settings = ResourceManager.Master.GlobalSettings;
        var id = Step switch
        {
            StepId.Battle1 => settings.TutorialEnemy1Id,
            StepId.Battle2 => settings.TutorialEnemy2Id,
            _ => settings.TutorialEnemy3Id,
        };
        if (ResourceManager.CharacterDatabase.Enemies.GetEnemyData(id) is not { } enemy
            || ResourceManager.StoryCardDatabase.GetCardById((int)StoryCardId.Default) is not { } card)
            return;
        // Unlike for other battles, no request is sent here. Only the last lesson needs any, and the battle scene sends them.
        home.LeaveForLesson(BattlePlan.ForCard(card, enemy: enemy) with { EnemyLevel = Math.Max(1, enemy.LevelMin) });
    }

    /// <summary>
    /// Lets the teacher explain a page of the result of the third lesson, and then highlights the button that leads on. Does nothing outside the
    /// tutorial.
    /// </summary>
    public static IEnumerator<Wait?> CoExplainBattleResult(params int[] messages)
    {
        if (HomeScene.Instance is not { Tutorial.Teacher: { } teacher } home) yield break;
        yield return Wait.Seconds(0.5f);
        foreach (var message in messages) yield return PopupAndWait(message);
        home.HeaderFooter?.TutorialContent = HeaderFooterContent.NextOnly;
        teacher.HighlightTarget(home.HeaderFooter?.MainButton);
    }

    /// <summary>Whether the player can look into a room. In the tutorial only the first room opens, and only when the teacher asks for it.</summary>
    internal bool CanLookInto(int room) => Teacher is null || (!IsDisableTapRoom && room == HouseTour.FirstRoomNumber);

    /// <summary>Brings in the teacher, unless the tutorial is over. Returns whether there is one.</summary>
    internal bool BringInTeacher()
    {
        if (Step != StepId.Completed) Teacher = ResourceManager.LoadAsset<Template>(nameof(UITutorial))?.Instantiate(home.Node).Get<UITutorial>();
        return Teacher is not null;
    }

    /// <summary>During the tutorial, removes the highlight, and hides header and footer.</summary>
    internal void HideHighlightAndHeader()
    {
        if (Teacher is not { } teacher) return;
        teacher.HighlightTarget(null);
        home.HeaderFooter?.TutorialContent = HeaderFooterContent.None;
    }

    /// <summary>Continues the tutorial at the step that was reached in the last scene, or before the last restart.</summary>
    internal IEnumerator<Wait?> CoContinue()
    {
        IsDisableTapRoom = true;
        home.HeaderFooter?.TutorialContent = HeaderFooterContent.None;
        var isBack = SceneBase.PrevSceneName == nameof(PuzzleScene);
        if (GetReachedStep(isBack) is var reached && reached != Step) SetStep(reached);
        // Starts the beginner's guide: nine tasks, which the house shows once the tutorial is over.
        if (Step is StepId.Mansion || (Step is StepId.Battle3 && isBack))
            AppClient.AppSettings.BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuide);
        var page = GetCurrentStepPage(isBack);
        if (page == PageId.None)
        {
            GotoTutorialPuzzle();
            yield break;
        }
        yield return home.StartRoutine(home.Pages.CoEnter(page));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        home.StartEssentialRoutine(home.Pages.CoHandlePageChanges());
        if (home.Pages.Current is OpCutScene opening)
        {
            while (opening.IsPlaying) yield return null;
            SetStep(StepId.Battle1);
            GotoTutorialPuzzle();
        }
        else if (home.Pages.Current is Mansion house) yield return home.StartEssentialRoutine(CoTourHouseAndFinish(house));
    }

    /// <summary>Continues the tutorial when another page has opened.</summary>
    internal IEnumerator<Wait?> CoContinueOnPage()
    {
        if (home.Pages.Current is StoryCardWindow story)
        {
            while (story.HasBlockingRoutine) yield return null;
            yield return Wait.Seconds(0.5f);
            yield return PopupAndWait(400140);
            SetStep(StepId.Mansion);
            home.Pages.RegisterNextPage(PageId.Mansion);
        }
        else if (home.Pages.Current is Mansion house) yield return home.StartEssentialRoutine(CoTourHouseAndFinish(house));
    }

    /// <summary>Returns the page of the current step, or None if a battle has to begin.</summary>
    private static PageId GetCurrentStepPage(bool isBack) => Step switch
    {
        StepId.Start => PageId.Opdemo,
        StepId.Gacha => PageId.CharacterGacha,
        StepId.Battle3 when isBack => PageId.BattleResult,
        StepId.Mansion => PageId.Mansion,
        _ => PageId.None,
    };

    private static StepId GetReachedStep(bool isBack) => Step switch
    {
        StepId.Battle1 when isBack => StepId.Battle2,
        StepId.Battle2 when isBack => StepId.Gacha,
        StepId.Gacha when ResourceManager.PlayerData.TutorialGashadecideFlag => StepId.Battle3,
        var same => same,
    };

    private IEnumerator<Wait?> CoTourHouseAndFinish(Mansion house)
    {
        while (UIManager.FadeController is { CurrentState: not FadeController.EState.None }) yield return null;
        yield return home.StartRoutine(new HouseTour(home, Teacher!, house).CoRun());
        SetStep(StepId.Completed);
        Analytics.ReportTourDone();
        yield return home.StartRoutine(CoRefreshMasterData());
        Teacher?.Node.Destroy();
        Teacher = null;
        home.HeaderFooter?.TutorialContent = null;
        yield return home.ShowAnnouncements();
    }

    /// <summary>
    /// Requests the master data again, as the shop may have opened or closed during the tutorial. Changed tables come into use only after the next
    /// return to the title.
    /// </summary>
    private static IEnumerator<Wait?> CoRefreshMasterData()
    {
        ApiCall master;
        do
        {
            master = WebApiManager.Post(new ApiMaster());
            yield return Wait.Until(() => master.IsDone);
        }
        while (master.StatusCode != WebApiStatus.OK && !AppClient.IsRestart);
    }
}

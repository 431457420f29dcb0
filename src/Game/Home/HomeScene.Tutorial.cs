using Rokkaku.Game.Battle;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Objects;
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
        if (isLeaving || ResourceManager.CharacterDatabase.GetEnemyData(id) is not { } enemy || ResourceManager.StoryCardDatabase.GetCardById(FirstLessons) is not { } card) return;
        isLeaving = true;
        // The server hears of the last one only, and from the battle itself.
        StartRoutine(CoFadeTo(BattleScene, BattlePlan.Of(card, enemy: enemy) with { Level = enemy.LevelMin }));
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

    /// <summary>Takes the player on from where the last scene, or the last start, has ended.</summary>
    private IEnumerator<Wait?> CoTeach()
    {
        var isBack = PrevSceneName == BattleScene;
        var next = Step switch
        {
            StepId.Battle1 when isBack => StepId.Battle2,
            StepId.Battle2 when isBack => StepId.Gacha,
            StepId.Gacha when ResourceManager.PlayerData.TutorialGashadecideFlag => StepId.Battle3,
            var same => same,
        };
        if (next != Step) SetStep(next);
        var page = FindTutorialPage(isBack);
        if (page == PageId.None)
        {
            GotoTutorialPuzzle();
            yield break;
        }
        yield return StartRoutine(CoEnter(page));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
        StartRoutine(CoServePages());
        if (Current is not OpCutScene opening) yield break;
        while (opening.IsPlaying) yield return null;
        SetStep(StepId.Battle1);
        GotoTutorialPuzzle();
    }
}

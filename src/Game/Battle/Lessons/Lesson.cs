using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>Base of the lessons: shows texts, sets tasks, and waits for the moves that a lesson asks for.</summary>
internal abstract class Lesson(PuzzleTutorial rules)
{
    /// <summary>Seconds that the player has to find a move before one is shown.</summary>
    protected virtual float HintDelay => 2;

    /// <summary>The start of the keys of the lesson's texts.</summary>
    protected abstract string TextPrefix { get; }

    protected PuzzleTutorial Tutorial => rules;

    protected PuzzleStage Stage => rules.Stage;

    protected LessonView? View => rules.View;

    /// <summary>Returns whether the board isn't filling up, and all combos and piece abilities are over. Can make waiting combos pop.</summary>
    protected bool TrySettleBoard() => Stage.Spawner.SpawnState == ESpawnState.Wait && Stage.EndCheck.TryFinishCombos();

    public abstract IEnumerator<Wait?> CoRun();

    protected Routine StartSteps(IEnumerator<Wait?> steps) => rules.StartRoutine(steps);

    /// <summary>Shows the title of the lesson, and waits until the battle has begun. Leaves the player's input blocked.</summary>
    protected IEnumerator<Wait?> CoBegin()
    {
        BlockInput();
        yield return Wait.Until(() => Stage.IsGameReady() && !Stage.IsSettingUpGame);
        if (View is { } view) yield return StartSteps(view.CoShowTitle(TextPrefix + "Title", TextPrefix + "TitleSub"));
        rules.IsIntroDone = true;
        yield return Wait.Until(() => Stage.End.ClearState == EClearState.Playing);
    }

    /// <summary>Shows a text, and pauses the battle until the player has closed it.</summary>
    /// <param name="text">The number at the end of the text's key.</param>
    /// <param name="picture">The picture that hangs above the text.</param>
    /// <param name="about">The part of the screen that is highlighted meanwhile.</param>
    protected IEnumerator<Wait?> CoShowText(string text, string picture = "", LessonView.ScreenPart about = LessonView.ScreenPart.None)
    {
        if (View is not { } view) yield break;
        rules.PauseGame = true;
        yield return StartSteps(view.CoShowText($"{TextPrefix}Text{text}", picture, about));
        rules.PauseGame = false;
    }

    protected void ShowTask(string text, bool isHigh = false) => View?.ShowTask($"{TextPrefix}ToDo{text}", isHigh);

    /// <summary>Stops matching, and keeps the player from touching the board.</summary>
    protected void BlockInput()
    {
        (rules.BlockControl, rules.MoveSpace, rules.FixedSwapSpace) = (true, null, null);
        Stage.Modifiers.MatchingBlocked.BaseValue = true;
        if (Stage.BoardInput.IsDraggingSpace) Stage.BoardInput.CancelDrag();
        View?.ClearHighlights();
    }

    protected void UnblockInput()
    {
        (rules.BlockControl, rules.MoveSpace, rules.FixedSwapSpace) = (false, null, null);
        Stage.Modifiers.MatchingBlocked.BaseValue = false;
    }

    /// <summary>Teaches a move that completes a group: shows it, waits until the player has made it, and praises the player.</summary>
    protected IEnumerator<Wait?> CoTeachMove(string text, (int X, int Y) from, (int X, int Y) to, params (int X, int Y)[] beside)
    {
        ShowTask(text);
        UnblockInput();
        var group = beside.Select(SpaceAt).ToArray();
        (rules.MoveSpace, rules.FixedSwapSpace) = (SpaceAt(from), SpaceAt(to));
        View?.HighlightMove(Stage, group, rules.MoveSpace, rules.FixedSwapSpace);
        while (!Stage.Combos.IsInComboList(rules.FixedSwapSpace)) yield return null;
        (rules.BlockControl, rules.MoveSpace, rules.FixedSwapSpace) = (true, null, null);
        View?.Praise();
    }

    /// <summary>Waits until no piece pops or falls any more, because the text that comes next pauses the battle.</summary>
    protected IEnumerator<Wait?> CoWaitForRest()
    {
        const float minWaitSeconds = 1.5f, minCalmSeconds = 0.5f;
        yield return Wait.Seconds(minWaitSeconds);
        for (var rest = 0f; rest < minCalmSeconds; rest = TrySettleBoard() ? rest + Tutorial.World.DeltaTime : 0) yield return null;
    }

    protected void ReplaceBoard(int[] board)
    {
        BlockInput();
        Stage.Spawner.SetRespawnList(board);
    }

    /// <summary>Lets the player play while the condition holds, and suggests moves.</summary>
    protected IEnumerator<Wait?> CoLetPlayerPlayWhile(Func<bool> goesOn)
    {
        UnblockInput();
        var idle = 0f;
        while (goesOn())
        {
            idle = !Stage.BoardInput.IsDraggingSpace && !Stage.FeverEnd.IsWaitFollowUpEnd && TrySettleBoard() ? idle + Tutorial.World.DeltaTime : 0;
            if (idle >= HintDelay && FindMove() is var (group, from, to)) View?.SuggestMove(group, from, to);
            else View?.HideTask();
            yield return null;
        }
        View?.ClearHighlights();
    }

    /// <summary>Finds a move that completes a group, or else one that makes a group larger.</summary>
    protected virtual (HexSpace[] Group, HexSpace From, HexSpace To)? FindMove()
    {
        for (var lack = 1; lack <= 2; lack++)
        {
            var group = Stage.Hint.GetAutoMatchSuggestion(out var from, out var to, lack);
            if (from is not null && to is not null) return ([.. group], from, to);
        }
        return null;
    }

    protected void RestartBattle()
    {
        Stage.End.EnterPlayingState();
        Stage.BossPortrait.SetLife(Stage.BossPortrait.MaxLife);
        Stage.Clock.SetBattleTime(Stage.Clock.MaxBattleTime);
        Stage.Clock.ConsumeTimeUp();
    }

    /// <summary>Drains the villain's life until the condition holds, for lessons that aren't about beating him.</summary>
    protected IEnumerator<Wait?> CoDrainVillain(Func<bool> until)
    {
        const ulong lifePerFrame = 100;
        rules.BossImmunity = false;
        while (!until())
        {
            var life = Stage.BossPortrait.Life;
            if (life > 0) Stage.BossPortrait.SetLife(life > lifePerFrame ? life - lifePerFrame : 0);
            yield return null;
        }
    }

    protected HexSpace SpaceAt((int X, int Y) place) => Stage.Board.GetSpaceAt(new Vector2(place.X, place.Y), true)!;
}

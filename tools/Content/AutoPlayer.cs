using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Lessons;
using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>Plays battles by itself with touches like a player's. It follows the hints, and lets groups grow during a fever.</summary>
internal sealed class AutoPlayer(World world)
{
    private const int Steps = 16, Pause = 26, Reading = 100;

    private Component? from, to;
    private int step, touch, listened;
    private Vector2? tapped;

    /// <summary>Plays the battle, if there is one. At home it touches nothing.</summary>
    public void PlayBattle()
    {
        if (world.Find<PuzzleStage>() is not null) Play();
    }

    public void Play()
    {
        if (world.Find<DialogueBalloon>() is not null || world.Find<LessonView>() is { Explanation.IsActive: true })
        {
            Listen();
            return;
        }
        // Lifts the finger after a tap in the batting game, or on a talk that has closed meanwhile.
        if (tapped is { } spot) world.Input.ReportTouch(touch, TouchPhase.Ended, spot);
        tapped = null;
        if (world.Find<PuzzleStage>() is not { End.ClearState: EClearState.Playing } stage) return;
        if (world.Find<BattingSkill>() is { } game)
        {
            Bat(game);
            return;
        }
        if (step++ == 0) Choose(stage);
        if (step == 1) world.Input.ReportTouch(++touch, TouchPhase.Began, At(0));
        else if (step < Steps) world.Input.ReportTouch(touch, TouchPhase.Moved, At((step - 1) / (Steps - 2f)));
        else if (step == Steps) world.Input.ReportTouch(touch, TouchPhase.Ended, At(1));
        else if (step > Steps + Pause) step = 0;
    }

    /// <summary>Hits the ball in the batting game of a skill as soon as the ball is in the ring.</summary>
    private void Bat(BattingSkill game)
    {
        CancelMove();
        if (!game.CheckBat()) return;
        tapped = new Vector2(world.Screen.Width, world.Screen.Height) / 2;
        world.Input.ReportTouch(++touch, TouchPhase.Began, tapped.Value);
    }

    /// <summary>Breaks off a move that has begun, without moving the piece.</summary>
    private void CancelMove()
    {
        if (step is > 0 and < Steps) world.Input.ReportTouch(touch, TouchPhase.Ended, At(0));
        step = 0;
    }

    /// <summary>Waits as long as a player reads, then taps to go on.</summary>
    private void Listen()
    {
        CancelMove();
        var time = ++listened % Reading;
        if (time == 0) from = to = world.Find<LessonView>()?.Node.FindDeep("Ok")?.Get<Selectable>();
        var place = from is Selectable ? At(0) : new Vector2(world.Screen.Width, world.Screen.Height) / 2;
        if (time == 0) world.Input.ReportTouch(++touch, TouchPhase.Began, place);
        else if (tapped is not null) world.Input.ReportTouch(touch, TouchPhase.Ended, place);
        tapped = time == 0 ? place : null;
    }

    private void Choose(PuzzleStage stage)
    {
        if (stage.Tutorial is { MoveSpace: { } only, FixedSwapSpace: { } goal }) (from, to) = (only, goal);
        else if (stage.Tutorial is { BlockControl: true, BlockSkills: false }) from = to = stage.View.SkillView.SkillButton[0];
        else if ((FindHelp() ?? FindFullSkill(stage)) is { } button) (from, to) = (button, button);
        else if (stage.Fever.IsFollowUpTime) ChooseGrowth(stage);
        else TakeHint(stage);
        if (from is null || to is null || (from == to && from is HexSpace && stage.Tutorial is not { MoveSpace: not null }))
            (from, to) = (stage.Board.HexList[world.Random.Next(36)], stage.Board.HexList[world.Random.Next(36)]);
    }

    private void TakeHint(PuzzleStage stage)
    {
        stage.Hint.GetAutoMatchSuggestion(out var best, out var place);
        (from, to) = (best, place);
    }

    /// <summary>Returns the button of the window that explains a new special piece, or null if there is no such window.</summary>
    private ButtonBase? FindHelp() => world.Find<TutorialPopup>() is { IsClosing: false } popup ? popup.GetInChildren<ButtonBase>() : null;

    private static ButtonBase? FindFullSkill(PuzzleStage stage)
    {
        for (var i = 0; i < stage.View.SkillView.SkillButton.Length; i++)
            if (!stage.Fever.IsFollowUpTime && !stage.Rush.IsRushTime && stage.Gauges.IsSkillReady(stage.CharaList[i]))
                return stage.View.SkillView.SkillButton[i];
        return null;
    }

    private void ChooseGrowth(PuzzleStage stage)
    {
        (from, to) = (null, null);
        foreach (var combo in stage.Combos.ComboPool.Where(c => c is { IsDone: false, IsFollowUpCombo: true }))
        {
            var member = stage.Board.HexList.FirstOrDefault(
                s => !stage.Combos.IsInComboList(s) && s.AssignedPiece?.CharaInfo == combo.GetMajorityComboCharacter());
            from = member;
            to = stage.Board.HexList.Where(s => s != member && !stage.Combos.IsInComboList(s)).MaxBy(s => combo.BlockList.Count(b => b.IsNextTo(s)));
            if (from is not null) return;
        }
        TakeHint(stage);
    }

    private Vector2 At(float share)
    {
        var place = Engine.UiCamera!.WorldToScreen(Vector3.Lerp(from!.Node.WorldPosition, to!.Node.WorldPosition, share));
        return new Vector2(place.X, place.Y);
    }
}

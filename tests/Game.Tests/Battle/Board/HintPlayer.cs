using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework.Ui;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>Plays whole battles by itself: does what the hint says, and something else when that doesn't help.</summary>
internal sealed class HintPlayer(BoardWorld board, int seed)
{
    private readonly Random random = new(seed);
    private readonly PuzzleStage stage = board.Stage;
    private readonly GroupFinder finder = new(board.Stage);

    /// <summary>Frames between two moves.</summary>
    public int Pause { get; init; } = 12;

    /// <summary>
    /// So many pieces it thinks of before a move, and makes the largest group that one of them completes.
    /// Without any it does what the hint says.
    /// </summary>
    public int Looks { get; init; }

    /// <summary>Presses the skill buttons as soon as they light up.</summary>
    public bool UsesSkills { get; init; }

    /// <summary>Without it every ball is missed, and the time to show a hand runs out.</summary>
    public bool PlaysGames { get; init; }

    /// <summary>Plays until the battle is over. False when it never ended.</summary>
    public bool Play(int maxFrames)
    {
        var last = board.World.Frame + maxFrames;
        while (!IsOver && board.World.Frame < last)
        {
            // By chance alone the button of a help window is hit late, or never.
            if (stage.Help.BlockPause) board.World.Find<TutorialPopup>()?.Close();
            if (PlaysGames && PlaysLittleGame()) continue;
            if (stage.End.ClearState == EClearState.Playing && !stage.Clock.IsGameTimeOver) Move();
            for (var i = 0; i < Pause && !IsOver; i++) board.Tick();
        }
        return IsOver;
    }

    // Practice ends with its last round.
    private bool IsOver => stage.End.ClearState is EClearState.ClearWait or EClearState.LostWait
        || stage.Practice.FreeBattleUI is { IsFreeBattleOver: true };

    /// <summary>Shows any hand, and misses some of the balls.</summary>
    private bool PlaysLittleGame()
    {
        if (!stage.Skills.IsAnySkillRunning || stage.Skills.IsAnySkillAllowingInput) return false;
        if (board.World.Find<RockPaperScissorSkill>() is { Selected: RockPaperScissorSkill.ERockPaperScissor.None } hands)
            hands.SetSelected((RockPaperScissorSkill.ERockPaperScissor)random.Next(3));
        if (board.World.Find<BattingSkill>() is not { } bat) return false;
        if (bat.CheckBat() && random.Next(4) == 0) board.Tap(AnySpace());
        else board.Tick();
        return true;
    }

    private void Move()
    {
        foreach (var rank in (ECharaRank[])[ECharaRank.Main, ECharaRank.Sub])
            if (UsesSkills && stage.Gauges.IsSkillReady(stage.CharaList[(int)rank]) && !stage.Gauges.IsSkillBanned((int)rank))
                stage.Skills.ActivateSkill(rank);
        if (Looks > 0 && PlayWell()) return;
        stage.Hint.GetAutoMatchSuggestion(out var from, out var to);
        // The place next to the group may be the piece itself, or one that doesn't give way.
        if (from is null || to is null || from == to || random.Next(8) == 0) (from, to) = (AnySpace(), AnySpace());
        if (random.Next(10) == 0) board.Tap(from);
        else board.Drag(from, to);
    }

    /// <summary>Bombs and their like are tapped as soon as they are there.</summary>
    private bool PlayWell()
    {
        if (Array.Find(stage.Board.HexList, static space =>
            space.AssignedPiece is { IsPlayingPieceEffect: false } piece && piece.PieceType.HasTapEffect()) is { } bomb)
            board.Tap(bomb);
        else if (FindLargest() is var (from, to)) board.Drag(from, to);
        else return false;
        return true;
    }

    private (HexSpace From, HexSpace To)? FindLargest()
    {
        (HexSpace, HexSpace)? best = null;
        var most = 0;
        for (var i = 0; i < Looks; i++)
        {
            finder.FindCandidates(stage.Fever.IsFollowUpTime ? ESearch.Fever : ESearch.Normal);
            finder.RemoveNormalCombos();
            if (AnySpace() is not { AssignedPiece: { } piece } from || !stage.Hand.CanMoveSpace(from, true)) continue;
            foreach (var place in stage.Board.HexList)
            {
                if (place == from || !stage.Hand.CanMoveToSpace(place)) continue;
                finder.GrowGroup(place, piece);
                if (CountWorth() is var worth && worth > most) (best, most) = ((from, place), worth);
            }
        }
        return best;
    }

    /// <summary>In a fever squares are what counts.</summary>
    private int CountWorth()
    {
        if (finder.Group.Count < stage.Rules.RuleMinBlockCount) return 0;
        var square = stage.Fever.IsFollowUpTime && stage.Shapes.CheckSquareShape([.. finder.Group], out var shape, 0) ? shape!.Side : 0;
        return finder.Group.Count + (square * square * square);
    }

    private HexSpace AnySpace() => stage.Board.HexList[random.Next(stage.Board.HexList.Length)];
}

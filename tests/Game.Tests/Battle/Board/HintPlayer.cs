using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework.Ui;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>A simulated player of whole battles. It follows the hints, and makes random moves where they don't help.</summary>
internal sealed class HintPlayer(BoardWorld board, int seed)
{
    private readonly Random random = new(seed);
    private readonly PuzzleStage stage = board.Stage;
    private readonly GroupFinder finder = new(board.Stage);

    /// <summary>The frames between two moves.</summary>
    public int Pause { get; init; } = 12;

    /// <summary>How many pieces the player considers before a move, to find one that completes a large group. With 0 it follows the hint.</summary>
    public int ConsideredPieces { get; init; }

    /// <summary>Whether the player uses skills when their gauges are full.</summary>
    public bool UsesSkills { get; init; }

    /// <summary>Whether the player takes part in the small games of some skills.</summary>
    public bool PlaysSmallGames { get; init; }

    /// <summary>Plays until the battle is over. Returns false if it isn't over after this many frames.</summary>
    public bool Play(int maxFrames)
    {
        var last = board.World.Frame + maxFrames;
        while (!IsOver && board.World.Frame < last)
        {
            // Closes help windows directly, because random taps may never hit their button.
            if (stage.SpecialPieceTutorial.BlockPause) board.World.Find<TutorialPopup>()?.Close();
            if (PlaysSmallGames && PlaysLittleGame()) continue;
            if (stage.End.ClearState == EClearState.Playing && !stage.Clock.IsGameTimeOver) Move();
            for (var i = 0; i < Pause && !IsOver; i++) board.Tick();
        }
        return IsOver;
    }

    // Practice is over after its last round.
    private bool IsOver => stage.End.ClearState is EClearState.ClearWait or EClearState.LostWait
        || stage.Practice.FreeBattleUI is { IsFreeBattleOver: true };

    /// <summary>Plays a small game: shows a random hand, and misses some of the balls.</summary>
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
        if (ConsideredPieces > 0 && PlayWell()) return;
        stage.Hint.GetAutoMatchSuggestion(out var from, out var to);
        // Makes a random move if there is no hint, and sometimes even if there is one.
        if (from is null || to is null || from == to || random.Next(8) == 0) (from, to) = (AnySpace(), AnySpace());
        if (random.Next(10) == 0) board.Tap(from);
        else board.Drag(from, to);
    }

    /// <summary>Taps a bomb or the like if there is one, or else makes the best of the considered moves. Returns false if it finds none.</summary>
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
        for (var i = 0; i < ConsideredPieces; i++)
        {
            finder.CollectCandidateSpaces(stage.Fever.IsFollowUpTime ? EGroupSearch.Fever : EGroupSearch.Normal);
            finder.ExcludePoppingSpaces();
            if (AnySpace() is not { AssignedPiece: { } piece } from || !stage.BoardInput.CanMoveSpace(from, true)) continue;
            foreach (var place in stage.Board.HexList)
            {
                if (place == from || !stage.BoardInput.CanMoveToSpace(place)) continue;
                finder.CollectGroupAround(place, piece);
                if (CountWorth() is var worth && worth > most) (best, most) = ((from, place), worth);
            }
        }
        return best;
    }

    /// <summary>Returns the value of the group that was found. In a fever squares count most.</summary>
    private int CountWorth()
    {
        if (finder.GroupSpaces.Count < stage.Rules.RuleMinBlockCount) return 0;
        var square = stage.Fever.IsFollowUpTime && stage.ShapeFinder.CheckSquareShape([.. finder.GroupSpaces], out var shape, 0)
            ? shape!.SideLength
            : 0;
        return finder.GroupSpaces.Count + (square * square * square);
    }

    private HexSpace AnySpace() => stage.Board.HexList[random.Next(stage.Board.HexList.Length)];
}

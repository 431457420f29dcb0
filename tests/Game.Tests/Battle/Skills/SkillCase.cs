using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>
/// What a kind of skill does to a board, written as text. The row is that of a <see cref="Content.SkillText"/>; the boards are those of <see
/// cref="BoardCase"/>, with a slash between two rows. Plain rows at the top may be left out, and an empty board afterwards isn't compared. Numbers
/// are pairs: a sign and how many of its pieces are on the board, a sign with its owner, as in "b*", or one of the names in <see cref="SkillRun"/>.
/// Each number of the row must make a difference in one of the cases of its kind.
/// </summary>
internal sealed record SkillCase(ESkillType Kind, string Row, string After, string Numbers = "", string Before = SkillCase.Plain)
{
    /// <summary>A board on which nothing matches.</summary>
    public const string Plain = "abcdef/cdefab/efabcd/abcdef/cdefab/efabcd";

    public string After { get; } = After.Length > 0 ? Complete(After) : "";

    public string Before { get; } = Complete(Before);

    /// <summary>How often the skill is used. The board is compared after the last time.</summary>
    public int Uses { get; init; } = 1;

    /// <summary>Whether the next use of the skill begins with the board that the last one has left.</summary>
    public bool KeepsBoard { get; init; }

    /// <summary>The frames for which the battle goes on after the skill has done its work, so that pieces can land.</summary>
    public int LandingFrames { get; init; } = 14;

    /// <summary>The index of the skill's owner in the team. From 2 on it is a passive skill, without a gauge.</summary>
    public int Rank { get; init; }

    /// <summary>The next new pieces, in the order in which they come.</summary>
    public string Next { get; init; } = "";

    public Action<BoardWorld>? Change { get; init; }

    /// <summary>The player's moves each time the skill allows them, written as in <see cref="BoardCase"/>.</summary>
    public string Moves { get; init; } = "";

    /// <summary>What the player does each time the skill allows it, for cases that can't be written as moves.</summary>
    public Action<BoardWorld>? WhileRunning { get; init; }

    private static string Complete(string rows) => Plain[..^rows.Length] + rows;
}

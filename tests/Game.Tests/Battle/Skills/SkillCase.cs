using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>
/// What a kind does to a board, as text. The row is a <see cref="Content.SkillText"/>, the boards are those of <see cref="BoardCase"/>, with a
/// stroke between two rows; rows at the top that are plain may be left out, and a missing board after isn't looked at. Numbers are pairs: a
/// sign and how many of it lie there, a sign with its owner, as in "b*", or one of the names in <see cref="SkillPlay"/>. Each number of the
/// row must show in the board or in these: where one case can't show all, the kind has another one.
/// </summary>
internal sealed record SkillCase(ESkillType Kind, string Row, string After, string Numbers = "", string Before = SkillCase.Plain)
{
    /// <summary>Nothing matches.</summary>
    public const string Plain = "abcdef/cdefab/efabcd/abcdef/cdefab/efabcd";

    public string After { get; } = After.Length > 0 ? Complete(After) : "";

    public string Before { get; } = Complete(Before);

    /// <summary>How often the skill is used; the last time counts.</summary>
    public int Uses { get; init; } = 1;

    /// <summary>The next use finds the board as the last one has left it.</summary>
    public bool KeepsBoard { get; init; }

    /// <summary>Frames from its end until all that it has begun has landed.</summary>
    public int Landing { get; init; } = 14;

    /// <summary>Whose skill it is. From the third on it works by itself, without a gauge.</summary>
    public int Rank { get; init; }

    /// <summary>The new pieces, the first one first.</summary>
    public string Next { get; init; } = "";

    public Action<BoardWorld>? Change { get; init; }

    /// <summary>What the player does each time the skill lets him: moves of <see cref="BoardCase"/>.</summary>
    public string Moves { get; init; } = "";

    /// <summary>The same, where moves can't tell it.</summary>
    public Action<BoardWorld>? Meanwhile { get; init; }

    private static string Complete(string rows) => Plain[..^rows.Length] + rows;
}

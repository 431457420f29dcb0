/*
 * Describes small boards and moves as text, together with the board and the numbers that must
 * result. Names hands the keys of the table to the theory, so a new entry becomes a test of its
 * own. Holds looks the case up and lets BoardCase play it in a new BoardWorld, always with seed 1.
 * New pieces come from Next in the given order, and a case without Next mostly expects "?" where
 * pieces may have fallen.
 */
namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>
/// In the first case, "0,5&gt;2,3" carries the "e" at the bottom of the first column onto the "c"
/// in row 3, which disappears. The first column, a c e a c e from the top, then reads f a c e a c,
/// with the "f" from Next on top. The 60 frames give the pieces a second to fall, because the board
/// is read right after the last move.
/// </summary>
public class BoardCaseTests
{
    // The rows abcdef, cdefab and efabcd in turn have no equal neighbours, so nothing matches by itself.
    private static readonly Dictionary<string, BoardCase> Cases = new()
    {
        ["a drop replaces, and the origin's column falls"] = new(
            "abcdef cdefab efabcd abcdef cdefab efabcd", "0,5>2,3 60",
            "fbcdef adefab cfabcd ebedef adefab cfabcd")
        { Next = "f" },
        ["carried up its own column, a piece leaves a new one behind"] = new(
            "abcdef cdefab efabcd abcdef cdefab efabcd", "2,5>2,1 60",
            "abcdef cdafab efabcd abcdef cdefab effbcd")
        { Next = "f" },
        ["carried down, the column falls into the gap"] = new(
            "abcdef cdefab efabcd abcdef cdefab efabcd", "3,1>3,3 60",
            "abcaef cdedab efabcd abcfef cdefab efabcd")
        { Next = "a" },
        ["nothing falls past a blocker"] = new(
            "abcdef .defab bfabcd #bcdef cdefab .fabcd", "60",
            "fbcdef adefab bfabcd #bcdef .defab cfabcd")
        { Next = "f" },
        ["what only hangs lets the others by"] = new(
            "abcdef .defab bfabcd =bcdef cdefab .fabcd", "60",
            "ebcdef fdefab afabcd =bcdef bdefab cfabcd")
        { Next = "fe" },
        ["a piece dropped on a combo's piece springs back"] = new(
            "abcdef cdefab efabcd abcdef cdefab aaaacd", "2 4,2>1,5 2",
            "?????? ?????? ????c? ?????? ?????? ??????", "combos 1"),
        ["some can't be carried, and some don't give way"] = new(
            "abcdef cdefab efXbcd ab#def cdefab efabcd", "2,3>2,4 9 0,0>2,2 30 0,0>2,3 30 2,2>0,2 30",
            "abfdef cdcfab Xfebcd ab#def cdefab efabcd")
        { Next = "f" },
        ["four in a line pay once they have folded"] = new(
            "abcdef cdefab efabcd abcdef cdefab aaabcd", "0,3>3,5 120",
            "bcdeef fbcdab adefcd cfabef ebcdab cdefcd", "score 1756 chain 1 combos 1 popped 4 live 0")
        { Next = "fedcb" },
        ["three are too few, and corners don't touch"] = new(
            "abcdef cdefab efabcd bbcdef adafab aabbcd", "60",
            "abcdef cdefab efabcd bbcdef adafab aabbcd", "combos 0"),
        ["an angle connects"] = new(
            "abcdef cdefab efabcd abcdef adefab aaebcd", "2",
            "?????? ?????? ?????? ?????? ?????? ??????", "combos 1"),
        ["two groups at once both count before they score"] = new(
            "abcdef cdefab efabcd bbbbef cdefab aaaacd", "100",
            "?????? ?????? ?????? ?????? ?????? ??????", "score 4057 chain 2 combos 2 popped 9"),
        ["six leave a bomb where the last piece was dropped"] = new(
            "abcdef cdefab efabcd abcdef cdefcb aaadaa", "0,3>3,5 130",
            "?????? ?????? ?????? ?????? ?????? ???B??", "score 2459 bombs 1 popped 6"),
        ["a tapped bomb turns its cross into its own character"] = new(
            "abcdef cdefab efBbcd abcdef cdefab efabcd", "tap2,2 46",
            "abcdef cdafab eaaacd abadef cdefab efabcd", "combos 1 bombs 0"),
        ["a full gauge starts the fever with the damage that follows"] = new(
            "abcdef cdefab efabcd abcdef cdefab aaabcd", "0,3>3,5 100",
            "?????? ?????? ?????? ?????? ?????? ??????", "fever 10 missing 3")
        { Change = s => s.Rules = s.Rules with { FollowUpActiveCount = 3 } },
    };

    /// <summary>
    /// Passes only the names on, since a public member can't expose the internal BoardCase.
    /// </summary>
    public static TheoryData<string> Names => [.. Cases.Keys];

    /// <summary>
    /// Check compares the board first, then the numbers, and finally looks for faults in the
    /// board's links.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Holds(string name) => Cases[name].Check();
}

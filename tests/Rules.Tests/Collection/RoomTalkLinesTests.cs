/*
 * Checks which lines the owner of a room and her guest say to each other. A pattern joins a
 * Category1, said first, to the Category2 that answers it, so a talk needs a pattern for which
 * both characters have a line. The tests load small patterns and lines and repeat the draw with
 * several seeds, so that a lucky draw can't hide a mistake.
 */
namespace Rokkaku.Rules.Tests.Collection;

public class RoomTalkLinesTests
{
    [Fact]
    public void TheGuestAnswersWhatTheOwnerHasSaid()
    {
        var characters = new MasterDatabase().CharacterDatabase;
        characters.Talks.SetupTalkPattern(
            """[{"Category1": 10, "Category2": 11}, {"Category1": 20, "Category2": 21}, {"Category1": 1, "Category2": 31}]""");
        characters.Talks.SetupBondsTalk("""
            [{"UnitId": 1, "Talk": [{"Category": 10, "Text": "a"}, {"Category": 20, "Text": "b"}]},
             {"UnitId": 2, "Talk": [{"Category": 21, "Text": "c"}]}, {"UnitId": 3, "Talk": [{"Category": 31, "Text": "d"}]}, {"UnitId": 4, "Talk": [{"Category": 10, "Text": "e"}]}]
            """);
        for (var seed = 0; seed < 9; seed++)
        {
            // Character 2 only has category 21, which answers 20. So the owner must say "b",
            // although she also has "a".
            Assert.Equal(("b", "c"), Words(1, 2, seed));
            // This guest's line can follow any line of the owner.
            Assert.Equal("d", Words(1, 3, seed).Guest);
            // Character 4 only has category 10, which answers nothing, so the owner stays silent
            // too.
            Assert.Equal((null, null), Words(1, 4, seed));
        }

        Assert.Null(characters.Talks.PickFirstTalkLine(9, new Random(1)));

        (string?, string? Guest) Words(ulong owner, ulong guest, int seed) =>
            RoomTalkLines.PickRandom(characters, owner, guest, new Random(seed)) is var talk ? (talk.Owner?.Text, talk.Guest?.Text) : default;
    }

    [Fact]
    public void NobodyAnswersWhatWasNotSaid()
    {
        var talks = new MasterDatabase().CharacterDatabase.Talks;
        talks.SetupTalkPattern("""[{"Category1": 10, "Category2": 11}, {"Category1": 20, "Category2": 21}]""");
        talks.SetupBondsTalk("""
            [{"UnitId": 1, "Talk": [{"Category": 11, "Text": "a"}, {"Category": 10, "Text": "b"}, {"Category": 21, "Text": "c"}, {"Category": 20, "Text": "d"}]}]
            """);
        // Categories 11 and 21 stand only on the answering side, so "a" and "c" can't open a talk.
        Assert.Equal(["b", "d"], Enumerable.Range(0, 30).Select(seed => talks.PickFirstTalkLine(1, new Random(seed))?.Text).Distinct().Order());
    }
}

namespace Rokkaku.Rules.Collection;

/// <summary>What the two characters in a room say: first the owner, then the guest with a fitting answer.</summary>
public readonly record struct RoomTalkLines(CharacterTalk? Owner, CharacterTalk? Guest)
{
    /// <summary>Picks two random lines that go together. Returns an empty talk if the two characters have none.</summary>
    public static RoomTalkLines PickRandom(CharacterDatabase characters, ulong owner, ulong guest, Random random)
    {
        var patterns = characters.Talks.GetTalkPattern(0);
        random.Shuffle(patterns);
        foreach (var pattern in patterns)
        {
            var talk = new RoomTalkLines(PickLine(characters, owner, pattern.Category1, random),
                PickLine(characters, guest, pattern.Category2, random));
            if (talk is { Owner: not null, Guest: not null }) return talk;
        }

        return default;
    }

    private static CharacterTalk? PickLine(CharacterDatabase characters, ulong unit, int category, Random random) =>
        characters.Talks.GetCharacterBondsTalkById(unit)?.PickLine(random, category);
}

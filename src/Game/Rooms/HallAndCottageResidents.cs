using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>Tells who is in the halls and cottages, and what they say.</summary>
public sealed class HallAndCottageResidents(PlayerState player, PlayerUnitsProgress units, Random random)
{
    private const int MinSkillLevelToVisit = 3, MaxVisitors = 6;

    private readonly Dictionary<int, UnitInfo[]> visitors = [];
    private readonly Dictionary<int, (UnitInfo[] Speakers, CharacterTalk[] Lines)> talksByRoom = [];

    /// <summary>The halls for which <see cref="HasNewResidents"/> is true, with the units that the player has chosen.</summary>
    private readonly Dictionary<int, ulong[]> newResidentsByHall = [];

    private CharacterDatabase CharacterDatabase => player.Master.CharacterDatabase;

    /// <summary>
    /// Whether the player has chosen, since coming home, who lives in a hall. Becomes false when a talk that earns a reward begins there, or when
    /// the player moves one of these characters to another hall. As long as it is true, the characters there stand still and say nothing.
    /// </summary>
    public bool HasNewResidents(int room) => newResidentsByHall.ContainsKey(room);

    /// <summary>Returns who is in a room. A hall where nobody lives can have visitors, unless <see cref="HasNewResidents"/> is true for it.</summary>
    public UnitInfo[] ResidentsOf(PremiumRoomInfo room)
    {
        var asked = room.reserved.Where(static unit => unit != 0).Select(CharacterDatabase.GetUnitData).OfType<UnitInfo>().ToArray();
        if (asked.Length > 0 || room.IsCottage || HasNewResidents(room.prm_room_no)) return asked;
        if (visitors.TryGetValue(room.prm_room_no, out var known)) return known;
        var chosen = ChooseVisitors(room.prm_room_no);
        // If nobody can come yet, the next call looks again, because a character's skill may have risen by then.
        if (chosen.Length > 0) visitors[room.prm_room_no] = chosen;
        return chosen;
    }

    /// <summary>
    /// Whether a talk that earns a reward is waiting in a hall or cottage, and somebody is there to talk. While nobody is there, the talk is kept
    /// for later.
    /// </summary>
    public bool HasTalk(PremiumRoomInfo room) => room.prm_bonds_event_id > 0 && ResidentsOf(room).Length > 0;

    /// <summary>
    /// Returns a line for each character, in their order. If possible, the lines make a conversation, so all of them change when somebody has come
    /// or left.
    /// </summary>
    public CharacterTalk[] GetLinePerSpeaker(int room, UnitInfo[] speakers)
    {
        if (talksByRoom.TryGetValue(room, out var talk) && talk.Speakers.SequenceEqual(speakers)) return talk.Lines;
        CharacterTalk[] lines = [.. ChooseLines(speakers).Select(line => line is { Text.Length: > 0 }
            ? line
            : new() { Window = "Neutral", Text = player.Master.TextDatabase.GetCommonText("PremiumSubDialog") })];
        talksByRoom[room] = (speakers, lines);
        return lines;
    }

    /// <summary>
    /// Notes that the player has chosen who lives in a hall. <see cref="HasNewResidents"/> becomes false for other halls from which characters have
    /// moved there.
    /// </summary>
    public void NoteNewResidents(int room)
    {
        newResidentsByHall[room] = GetResidentUnitIds(room);
        foreach (var (hall, chosen) in newResidentsByHall.ToArray())
            if (!GetResidentUnitIds(hall).SequenceEqual(chosen)) newResidentsByHall.Remove(hall);
        // Characters who live in a hall can't visit one, so this forgets each group of visitors to which such a character belongs.
        var moved = GetCharacterIdsInHalls();
        foreach (var (hall, there) in visitors.ToArray())
            if (Array.Exists(there, unit => moved.Contains(CharacterId.Of(unit.UnitId)))) visitors.Remove(hall);
    }

    /// <summary>Lets the characters in a room talk again, with new lines. Called when a talk that earns a reward begins there.</summary>
    public void LetTalkAgain(int room)
    {
        newResidentsByHall.Remove(room);
        talksByRoom.Remove(room);
    }

    private ulong[] GetResidentUnitIds(int hall) => [.. player.prmRoomTable.FindData(hall)?.reserved ?? []];

    /// <summary>Returns the ids of all characters who live in a hall.</summary>
    private HashSet<ulong> GetCharacterIdsInHalls() =>
        [.. player.prmRoomTable.GetPremiumRoomAll().SelectMany(static hall => hall.reserved).Select(CharacterId.Of)];

    private UnitInfo[] ChooseVisitors(int room)
    {
        // Only characters who aren't in any hall yet can come, and only one unit of each.
        var elsewhere = GetCharacterIdsInHalls();
        elsewhere.UnionWith(visitors.Values.SelectMany(static there => there).Select(static unit => CharacterId.Of(unit.UnitId)));
        var friends = player.player.Units.GetAll().Select(CharacterDatabase.GetUnitData).OfType<UnitInfo>()
            .Where(unit => units.GetProgress(unit).SkillLevel >= MinSkillLevelToVisit && !elsewhere.Contains(CharacterId.Of(unit.UnitId))).ToArray();
        random.Shuffle(friends);
        UnitInfo[] free = [.. friends.DistinctBy(static unit => CharacterId.Of(unit.UnitId))];
        // Leaves one character for each other hall that needs visitors, unless this hall would then get none.
        var others = player.prmRoomTable.GetPremiumRoomAll().Count(hall => hall.prm_room_no != room && NeedsVisitors(hall));
        return [.. free.Take(random.Next(1, Math.Clamp(free.Length - others, 1, MaxVisitors) + 1))];
    }

    /// <summary>
    /// Whether a hall still needs visitors: nobody lives there, its visitors haven't been chosen yet, and <see cref="HasNewResidents"/> is false
    /// for it. This can also be true for a hall that is still closed.
    /// </summary>
    private bool NeedsVisitors(PremiumRoomInfo hall) => !HasNewResidents(hall.prm_room_no)
        && !visitors.ContainsKey(hall.prm_room_no) && Array.TrueForAll(hall.reserved, static unit => unit == 0);

    private CharacterTalk?[] ChooseLines(UnitInfo[] speakers)
    {
        if (speakers.Length < 2) return [.. speakers.Select(unit => PickTalkLine(unit, TalkPatternCategory.Monologue))];
        var patterns = Array.FindAll(CharacterDatabase.Talks.GetPremiumTalkPattern(0), pattern => speakers.Length > 2 || !NeedsThirdSpeaker(pattern));
        random.Shuffle(patterns);
        foreach (var pattern in patterns)
            if ((PickTalkLine(speakers[0], pattern.Category1), PickTalkLine(speakers[1], pattern.Category2)) is ({ } first, { } second))
                return [first, second, .. speakers.Skip(2).Select(unit => PickTalkLine(unit, pattern.Category3))];
        return new CharacterTalk?[speakers.Length];
    }

    /// <summary>Whether a pattern makes no sense without a third speaker: the first two make a suggestion each, and the third one decides.</summary>
    private static bool NeedsThirdSpeaker(CharacterTalkPattern pattern) =>
        pattern.Category1 == pattern.Category2 && pattern.Category3 != pattern.Category2;

    private CharacterTalk? PickTalkLine(UnitInfo unit, int category) =>
        CharacterDatabase.Talks.GetPremiumBondsTalkById(unit.UnitId)?.PickLine(random, category);
}

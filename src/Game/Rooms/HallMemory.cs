using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>Who is in the halls and cottages, and what they say: the same for as long as the player stays at home.</summary>
public sealed class HallMemory(PlayerState player, PlayerUnits units, Random random)
{
    private const int SkillToVisit = 3, MostVisitors = 6;

    private readonly Dictionary<int, UnitInfo[]> visitors = [];
    private readonly Dictionary<(int Room, ulong Unit), CharacterTalk> lines = [];
    private readonly HashSet<int> reserved = [];

    private CharacterDatabase Characters => player.Master.CharacterDatabase;

    /// <summary>They have just been asked to come: they stand where they are and say nothing.</summary>
    public bool IsReserved(int room) => reserved.Contains(room);

    /// <summary>Those who were asked to live there; an open hall without any is visited by friends who know us well.</summary>
    public UnitInfo[] ResidentsOf(PremiumRoomInfo room)
    {
        var asked = room.reserved.Where(static unit => unit != 0).Select(Characters.GetUnitData).OfType<UnitInfo>().ToArray();
        if (asked.Length > 0 || room.IsCottage || IsReserved(room.prm_room_no)) return asked;
        return visitors.TryGetValue(room.prm_room_no, out var known) ? known : visitors[room.prm_room_no] = Invite(room.prm_room_no);
    }

    /// <summary>A line for each, in their order: of the first two one answers the other.</summary>
    public CharacterTalk[] LinesOf(int room, UnitInfo[] speakers)
    {
        if (speakers.Length == 1) Keep(room, speakers[0], Line(room, speakers[0]) ?? Pick(speakers[0], TalkPatternCategory.Monologue));
        else if (speakers.Length > 1 && (Line(room, speakers[0]) is null || Line(room, speakers[1]) is null)) Converse(room, speakers);
        return [.. speakers.Select(unit => Line(room, unit) is { Text.Length: > 0 } line
            ? line
            : new() { Window = "Neutral", Text = player.Master.TextDatabase.GetCommonText("PremiumSubDialog") })];
    }

    /// <summary>Others live there from now on.</summary>
    public void Reserve(int room)
    {
        reserved.Add(room);
        // Where somebody has left, nobody answers them any more.
        lines.Clear();
        // They can't be on a visit as well: others go there.
        var moved = AllAsked();
        foreach (var (hall, there) in visitors.ToArray())
            if (Array.Exists(there, unit => moved.Contains(CharacterId.Of(unit.UnitId)))) visitors.Remove(hall);
    }

    /// <summary>Something has happened there: they have a lot to say.</summary>
    public void Wake(int room)
    {
        reserved.Remove(room);
        foreach (var line in lines.Keys.Where(line => line.Room == room).ToArray()) lines.Remove(line);
    }

    /// <summary>Whoever lives in a hall.</summary>
    private HashSet<ulong> AllAsked() => [.. player.prmRoomTable.GetPremiumRoomAll().SelectMany(static hall => hall.reserved).Select(CharacterId.Of)];

    private UnitInfo[] Invite(int room)
    {
        // Nobody is in two halls at once, nor meets themselves in other clothes.
        var elsewhere = AllAsked();
        elsewhere.UnionWith(visitors.Values.SelectMany(static there => there).Select(static unit => CharacterId.Of(unit.UnitId)));
        var friends = player.player.Units.GetAll().Select(Characters.GetUnitData).OfType<UnitInfo>()
            .Where(unit => units.Of(unit).SkillLevel >= SkillToVisit && !elsewhere.Contains(CharacterId.Of(unit.UnitId))).ToArray();
        random.Shuffle(friends);
        UnitInfo[] free = [.. friends.DistinctBy(static unit => CharacterId.Of(unit.UnitId))];
        // Few friends leave one for each of the other halls.
        var others = player.prmRoomTable.GetPremiumRoomAll().Count(hall => hall.prm_room_no != room && IsWaiting(hall));
        return [.. free.Take(random.Next(1, Math.Clamp(free.Length - others, 1, MostVisitors) + 1))];
    }

    /// <summary>Nobody lives in this hall, and nobody has come yet; it may still have to be opened.</summary>
    private bool IsWaiting(PremiumRoomInfo hall) => !IsReserved(hall.prm_room_no)
        && !visitors.ContainsKey(hall.prm_room_no) && Array.TrueForAll(hall.reserved, static unit => unit == 0);

    private void Converse(int room, UnitInfo[] speakers)
    {
        var patterns = Array.FindAll(Characters.Talks.GetPremiumTalkPattern(0), pattern => speakers.Length > 2 || !NeedsThird(pattern));
        random.Shuffle(patterns);
        foreach (var pattern in patterns)
        {
            if ((Pick(speakers[0], pattern.Category1), Pick(speakers[1], pattern.Category2)) is not ({ } first, { } second)) continue;
            Keep(room, speakers[0], first);
            Keep(room, speakers[1], second);
            foreach (var unit in speakers.Skip(2)) Keep(room, unit, Line(room, unit) ?? Pick(unit, pattern.Category3));
            return;
        }
    }

    /// <summary>Two have an idea each, and somebody else settles the matter.</summary>
    private static bool NeedsThird(CharacterTalkPattern pattern) =>
        pattern.Category1 == pattern.Category2 && pattern.Category3 != pattern.Category2;

    private CharacterTalk? Pick(UnitInfo unit, int category) =>
        Characters.Talks.GetPremiumBondsTalkById(unit.UnitId)?.Pick(random, category);

    private CharacterTalk? Line(int room, UnitInfo unit) => lines.GetValueOrDefault((room, unit.UnitId));

    private void Keep(int room, UnitInfo unit, CharacterTalk? line)
    {
        if (line is not null) lines[(room, unit.UnitId)] = line;
    }
}

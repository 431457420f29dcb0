using Rokkaku.Rules.Json;
using Rokkaku.Rules.State;

namespace Rokkaku.Bench;

/// <summary>Measures how long it takes to load, merge and look up master data and a player's rows.</summary>
internal static class RulesBench
{
    private const int LookUps = 10_000_000;

    public static void Run()
    {
        var texts = ReadTables();
        Measurement.Print("tables", texts.Count, "files", $"{texts.Values.Sum(text => text.Length) / 1024} KiB of content");
        Measurement.Print("load, first", Measurement.Time(() => Load(texts)), "ms", "below 150");
        Measurement.Print("load, again", Measurement.Median(() => Load(texts)), "ms", "below 150");
        var master = Load(texts);
        MeasureSnapshot(master);
        MeasureLookUp(master.CharacterDatabase);
    }

    private static Dictionary<string, byte[]> ReadTables() =>
        Directory.GetFiles(Path.Combine(GameServer.Folders.FindContentFolder(), "master"), "m_*.json")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllBytes);

    private static MasterDatabase Load(Dictionary<string, byte[]> texts)
    {
        var (reply, master) = (new MasterReply(), new MasterDatabase());
        foreach (var key in RecordSerializer.KeysOf(typeof(MasterReply)).Where(texts.ContainsKey)) RecordSerializer.ReadIntoField(reply, key, texts[key]);

        master.FillTables(reply);
        return master;
    }

    private static void MeasureSnapshot(MasterDatabase master)
    {
        var text = RecordSerializer.Write(FullSnapshot.Of(master));
        var player = new PlayerState(new MasterDatabase(), TimeProvider.System);
        Measurement.Print("player, new", Measurement.Time(() => Start(player, master)), "ms", "set up before the snapshot is loaded");
        var beside = $"below 10; {text.Length / 1024} KiB of rows";
        Measurement.Print("snapshot, first", Measurement.Time(() => Merge(player, text)), "ms", beside);
        Measurement.Print("snapshot, again", Measurement.Median(() => Merge(player, text)), "ms", beside);
    }

    /// <summary>Sets the player's state up as the game does: with master data before any of the player's rows.</summary>
    private static void Start(PlayerState player, MasterDatabase master)
    {
        player.SetMaster(master);
        foreach (var (table, _) in player.TablesOnceInFiles) table.Setup();
    }

    private static void Merge(PlayerState player, byte[] text) => player.Load(RecordSerializer.Read<PlayerSnapshot>(text)!);

    private static void MeasureLookUp(CharacterDatabase characters)
    {
        var (first, last) = (characters.GetUnitData()[0].UnitId, characters.GetUnitData()[^1].UnitId);
        Measurement.Print("look-up, first unit", TimeOf(characters, first), "ns", "should equal that of the last unit");
        Measurement.Print("look-up, last unit", TimeOf(characters, last), "ns", "should equal that of the first unit");
    }

    private static double TimeOf(CharacterDatabase characters, ulong id) => 1e6 / LookUps * Measurement.Time(() =>
    {
        for (var i = 0; i < LookUps; i++) characters.GetUnitData(id);
    });
}

using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData.Characters;

namespace Rokkaku.Pack.Lists;

/// <summary>A unit of the master tables: its id, the start of its files' names, and the character or villain that it shows.</summary>
internal sealed record MasterUnit(string Id, string Name, string Who)
{
    public static MasterUnit[] Read(string folder)
    {
        var files = MasterRows.Read(folder, "m_chara")
            .ToDictionary(row => row.GetProperty("CharaId").GetUInt64(), row => row.GetProperty("File").GetString()!);
        return [.. MasterRows.Read(folder, "m_unit").Select(row => row.GetProperty("UnitId").GetUInt64())
            .Where(id => files.ContainsKey(id / CharacterId.CARRY)).Select(id => Of(id, files[id / CharacterId.CARRY]))];
    }

    /// <summary>Returns the starts of the names that the pictures of furniture and wallpapers have.</summary>
    public static string[] ReadItems(string folder) =>
        [.. MasterRows.Read(folder, "m_item").Concat(MasterRows.Read(folder, "m_prm_item"))
            .Select(row => row.GetProperty("File").GetString()!).Distinct()];

    /// <summary>Returns the colours and ranks of the papers that units are wrapped in, each like "red_3".</summary>
    public static string[] ReadWrappings(string folder) =>
    [
        .. MasterRows.Read(folder, "m_unit").Where(row => row.TryGetProperty("Rarity", out _))
            .Select(row => $"{(EPanelColor)row.GetProperty("UnitPanelColorType").GetInt32()}_{row.GetProperty("Rarity")}".ToLowerInvariant())
            .Distinct(),
    ];

    private static MasterUnit Of(ulong id, string file) =>
        new(id.ToString(CultureInfo.InvariantCulture), string.Create(CultureInfo.InvariantCulture, $"{file}_{id % CharacterId.CARRY:0000}"), file);
}

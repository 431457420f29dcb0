/*
 * Builds a new MasterDatabase on each call to Of by running a reply, and texts if given, through
 * FillTables.
 */
namespace Rokkaku.Rules.Tests.MasterData;

/// <summary>Small master data for tests.</summary>
internal static class Masters
{
    /// <summary>
    /// Next is the total at which a level ends: level 2 spans 100 to 249.
    /// </summary>
    public static readonly CharacterExp[] Levels =
    [
        new() { UnitLevel = 1, Next = 100 },
        new() { UnitLevel = 2, Next = 250 },
        new() { UnitLevel = 3, Next = 400, Coin = 500 },
        new() { UnitLevel = 4 },
    ];

    public static MasterDatabase Of(MasterReply reply, Func<string, string?>? textOf = null)
    {
        var master = new MasterDatabase();
        master.FillTables(reply, textOf);
        return master;
    }
}

namespace Rokkaku.Rules.MasterData.Characters;

public static class UnitId
{
    /// <summary>The ids of some units, such as those of a new player.</summary>
    public enum Name : ulong
    {
        Aldous = 10010000,
        Oswin = 20010000,
        Brannoc3 = 30010000,
        Tavish = 40010000,
        Ferrin = 50010000,
        Marlowe = 10050000,
        Corvane = 20040000,
        Lisander = 30050000,
        Dunmore = 40050000,
        Pellam = 40020000,
        Pebbo = 30220000,
        Mirelle = 20050000,
        Vargo3 = 30350000,
        Brannoc3_1 = 30010001,
        Grisby = 30320000,
    }
}

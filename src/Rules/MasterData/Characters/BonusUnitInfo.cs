namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>The units that are stronger on a story card. <see cref="Param1"/> is the bonus of <see cref="UnitId1"/> in percent, and so on.</summary>
public class BonusUnitInfo
{
    public int BonusGroupId;
    public int StoryCardId;
    public string Description = "";
    public ulong UnitId1;
    public ulong UnitId2;
    public ulong UnitId3;
    public ulong UnitId4;
    public ulong UnitId5;
    public ulong UnitId6;
    public ulong UnitId7;
    public ulong UnitId8;
    public int Param1;
    public int Param2;
    public int Param3;
    public int Param4;
    public int Param5;
    public int Param6;
    public int Param7;
    public int Param8;

    public int Id => BonusGroupId;

    public string Desc => Description;

    public ulong[] UnitId => [UnitId1, UnitId2, UnitId3, UnitId4, UnitId5, UnitId6, UnitId7, UnitId8];

    public int[] Param => [Param1, Param2, Param3, Param4, Param5, Param6, Param7, Param8];

    public int GetUnitBonus(ulong unitID)
    {
        var place = Array.IndexOf(UnitId, unitID);
        return place < 0 ? 0 : Param[place];
    }
}

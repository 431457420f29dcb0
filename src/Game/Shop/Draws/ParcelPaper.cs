namespace Rokkaku.Game.Shop.Draws;

/// <summary>The paper that somebody comes in: the colour is that of her board, the pattern tells her rank.</summary>
internal static class ParcelPaper
{
    /// <summary>A closed parcel, in its own paper or in that of another rank.</summary>
    public static string Closed(UnitInfo unit, int? rank = null) => "parcel_" + Of(unit, rank ?? (int)unit.Rarity);

    /// <summary>The sides of an open one.</summary>
    public static void Open(Node node, UnitInfo unit)
    {
        var paper = Of(unit, (int)unit.Rarity);
        node.SetPicture("FarSides/Tips", $"parcel_open_{paper}_tips");
        node.SetPicture("NearSides", $"parcel_open_{paper}_front");
    }

    private static string Of(UnitInfo unit, int rank) => $"{unit.UnitPanelColorType.ToString().ToLowerInvariant()}_{rank}";
}

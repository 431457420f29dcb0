namespace Rokkaku.Game.Shop.Draws;

/// <summary>The paper of a parcel: its colour is that of the character inside, its pattern stands for a rarity.</summary>
internal static class ParcelPaper
{
    /// <summary>Returns the name of the picture of a closed parcel. Its paper shows the character's rarity, or the given one.</summary>
    public static string GetClosedParcelPictureName(UnitInfo unit, int? rank = null) => "parcel_" + PaperName(unit, rank ?? (int)unit.Rarity);

    /// <summary>Sets the pictures for the sides of an unfolded parcel.</summary>
    public static void SetSidePictures(Node node, UnitInfo unit)
    {
        var paper = PaperName(unit, (int)unit.Rarity);
        node.SetPicture("FarSides/Tips", $"parcel_open_{paper}_tips");
        node.SetPicture("NearSides", $"parcel_open_{paper}_front");
    }

    private static string PaperName(UnitInfo unit, int rank) => $"{unit.UnitPanelColorType.ToString().ToLowerInvariant()}_{rank}";
}

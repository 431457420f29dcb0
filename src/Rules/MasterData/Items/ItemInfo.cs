namespace Rokkaku.Rules.MasterData.Items;

/// <summary>A piece of furniture or a wallpaper. If it is made for halls and cottages, its id is <see cref="PrmItemId"/>.</summary>
public class ItemInfo : ItemBase
{
    /// <summary>
    /// The keys of the texts that name the categories, in the order of <see cref="ItemCategory"/>. Halls and cottages have other categories.
    /// </summary>
    public static readonly string[] ItemCategoryTextLabel =
    [
        "DecoListWallpaper", "DecoListCeiling", "DecoListWall", "DecoListFloorL", "DecoListFloorS", "DecoListItem", "DecoListAll",
    ];

    public static readonly string[] ItemPlaceSideTextLabel =
        ["DecoListLeft", "DecoListRight", "DecoListCenter", "DecoListBlank"];

    private const uint LeftFurniturePlacesMask = 0b100010;
    private const uint RightFurniturePlacesMask = 0b001001;
    private const uint CentreFurniturePlacesMask = 0b010100;

    /// <summary><see cref="SeriesPictureId"/> adds this for halls and cottages: their series have the same numbers as those of other rooms.</summary>
    private const int HallSeriesOffset = 100;

    public ItemCategory CategoryType;

    /// <summary>The number of the series to which the furniture belongs.</summary>
    public int GroupId;
    public string File = "";
    public string Name = "";

    /// <summary>The name of the series to which the furniture belongs.</summary>
    public string Description = "";

    /// <summary>A remark about the furniture, which the shop shows and the owner of a room says.</summary>
    public string Note = "";

    /// <summary>The places in the room that the furniture takes, as binary digits.</summary>
    public string Bits = "";
    public int Price1;
    public int Price2;
    public int Price3;
    public int[]? Price;
    public int ActType;
    public int ActParam1;
    public int ActParam2;
    public int ActParam3;
    public int ActParam4;
    public int[]? ActParam;
    public int MansionExp;
    public long StartTime;
    public int PrmItemId;
    public int OpenLv;

    public uint Place { get; private set; }

    public string Desc => Description;

    public ItemCategory Cate => CategoryType;

    public int PremiumCate => (int)CategoryType - 1;

    public bool IsWallpaper => CategoryType == ItemCategory.Wallpaper;

    public bool IsCeiling => CategoryType == ItemCategory.Ceiling;

    public bool IsWall => CategoryType == ItemCategory.Wall;

    public bool IsFloorL => CategoryType == ItemCategory.FloorL;

    public bool IsFloorS => CategoryType == ItemCategory.FloorS;

    public bool IsFloor => IsFloorL || IsFloorS;

    public bool IsFurniture => CategoryType is >= ItemCategory.Ceiling and <= ItemCategory.FloorS;

    public bool IsSpecial => CategoryType == ItemCategory.Special;

    public bool IsPremium => PrmItemId > 0;

    public bool IsLeft => (Place & LeftFurniturePlacesMask) != 0;

    public bool IsRight => (Place & RightFurniturePlacesMask) != 0;

    public bool IsCenter => (Place & CentreFurniturePlacesMask) != 0;

    public string IconName => File + "_icon";

    public string ThumbnailName => File + "_thumbnail";

    /// <summary>The number of the picture that is shown behind all items of one series.</summary>
    public int SeriesPictureId => IsPremium ? HallSeriesOffset + GroupId : GroupId;

    public string FileName => (IsWallpaper ? "Room_Materials/" : "Room_Furnishings/") + File;

    /// <summary>Returns the key of the text that names a place: left, right, centre or none.</summary>
    public static string GetPlaceSideTextKey(uint place) => ItemPlaceSideTextLabel[place switch
    {
        _ when (place & LeftFurniturePlacesMask) != 0 => 0,
        _ when (place & RightFurniturePlacesMask) != 0 => 1,
        _ when (place & CentreFurniturePlacesMask) != 0 => 2,
        _ => 3,
    }];

    internal void FillDerivedFields()
    {
        Place = string.IsNullOrEmpty(Bits) ? 0 : Convert.ToUInt32(Bits, 2);
        Price ??= [Price1, Price2, Price3];
        ActParam ??= [ActParam1, ActParam2, ActParam3, ActParam4];
        ItemId = IsPremium ? PrmItemId : ItemId;
    }
}

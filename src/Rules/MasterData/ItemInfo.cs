namespace Rokkaku.Rules.MasterData;

/// <summary>A decoration of a room. One of a premium room goes by its premium id.</summary>
public class ItemInfo : ItemBase
{
    /// <summary>The keys of the categories' captions, by category.</summary>
    public static readonly string[] ItemCategoryTextLabel =
    [
        "DecoListWallpaper", "DecoListCeiling", "DecoListWall", "DecoListFloorL", "DecoListFloorS", "DecoListItem", "DecoListAll",
    ];

    public static readonly string[] ItemPlaceSideTextLabel =
        ["DecoListLeft", "DecoListRight", "DecoListCenter", "DecoListBlank"];

    private const uint LeftPlaces = 0b100010;
    private const uint RightPlaces = 0b001001;
    private const uint CenterPlaces = 0b010100;

    /// <summary>Series of the halls are counted from 1 again.</summary>
    private const int HallSeries = 100;

    public ItemCategory CategoryType;

    /// <summary>The series of the furniture.</summary>
    public int GroupId;
    public string File = "";
    public string Name = "";

    /// <summary>The name of its series.</summary>
    public string Description = "";

    /// <summary>What people say about it.</summary>
    public string Note = "";

    /// <summary>The places that the thing takes, as binary digits.</summary>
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

    public bool IsLeft => (Place & LeftPlaces) != 0;

    public bool IsRight => (Place & RightPlaces) != 0;

    public bool IsCenter => (Place & CenterPlaces) != 0;

    public string IconName => File + "_icon";

    public string ThumbnailName => File + "_thumbnail";

    /// <summary>The number of the paper behind all pieces of its series.</summary>
    public int PaperId => IsPremium ? HallSeries + GroupId : GroupId;

    public string FileName => (IsWallpaper ? "Room_Materials/" : "Room_Furnishings/") + File;

    /// <summary>The key of the caption that tells a place.</summary>
    public static string GetPlaceSideTextLabel(uint place) => ItemPlaceSideTextLabel[place switch
    {
        _ when (place & LeftPlaces) != 0 => 0,
        _ when (place & RightPlaces) != 0 => 1,
        _ when (place & CenterPlaces) != 0 => 2,
        _ => 3,
    }];

    internal void Complete()
    {
        Place = string.IsNullOrEmpty(Bits) ? 0 : Convert.ToUInt32(Bits, 2);
        Price ??= [Price1, Price2, Price3];
        ActParam ??= [ActParam1, ActParam2, ActParam3, ActParam4];
        ItemId = IsPremium ? PrmItemId : ItemId;
    }
}

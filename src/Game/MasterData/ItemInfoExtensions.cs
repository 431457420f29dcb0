namespace Rokkaku.Game.MasterData;

/// <summary>Extends furniture and wallpapers by the texts that describe them.</summary>
public static class ItemInfoExtensions
{
    extension(ItemInfo item)
    {
        public string CategoryText => ResourceManager.ItemDatabase.GetCategoryText(item.CategoryType, item.IsPremium);

        public string PlaceSideText => ResourceManager.ItemDatabase.GetPlaceSideText(item.Place);

        public string SeriesText => ResourceManager.ItemDatabase.GetSeriesText(item);
    }
}

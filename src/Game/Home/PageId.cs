namespace Rokkaku.Game.Home;

/// <summary>The pages of the house. None stands for no page, and EnterReservation for a sheet on the page PremiumRoom.</summary>
public enum PageId
{
    None, Mansion, Rooftop, BattlePrepare, BattleResult = 5, BattleResultUnit, DeckSelect, StickerSelect, CharacterSelect,
    CharacterCatalog, CharacterGacha, FurnitureGacha, Help, Other, FriendList, FriendApply, TreasureBox, ShopMenu, PremiumRoomList,
    PremiumRoom, PremiumShop, EnterReservation, Explore, CottageList, PhotoMenu, Opdemo, StoryCard, FurnitureShop,
    Ranking, ExplorePrepare, ExploreResult,
}

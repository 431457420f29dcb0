using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Rooms;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Home;

/// <summary>The footer's buttons for a room of the house. They depend on whether the room is open and who lives there.</summary>
internal static class RoomFooterButtons
{
    /// <summary>The skill level that the owner of a room needs before another character can live with them.</summary>
    private const int MinSkillLevelForRoommate = 5;

    /// <summary>
    /// The templates of the sheets that rise over a room, by the button that opens them. In an open room, the footer's main button acts as
    /// GiftButton, or as CharaChange if nobody lives there.
    /// </summary>
    private static readonly Dictionary<HomeScene.ButtonId, string> SheetTemplateNames = new()
    {
        [HomeScene.ButtonId.Makeover] = "FurnitureList",
        [HomeScene.ButtonId.CharaChange] = nameof(CharacterList),
        [HomeScene.ButtonId.LivingTogether] = nameof(CharacterList),
        [HomeScene.ButtonId.GiftButton] = "GiftList",
    };

    public static HeaderFooterContent CreateHeaderFooterContent(MansionRoom room)
    {
        var (isOpen, isHome) = (!room.IsLock && !room.IsUnlock, room.OwnerId != 0);
        FooterButtonContent[] ways =
        [
            new(HomeScene.ButtonId.Makeover, "icon_furniture", "もようがえ", !isOpen, IsUnavailable: isOpen && !isHome),
            new(HomeScene.ButtonId.CharaChange, "icon_friends", "住む人", !isOpen),
        ];
        if (isHome) ways = [.. ways, new(HomeScene.ButtonId.LivingTogether, "icon_house", "いっしょに", IsUnavailable: !CanHaveRoommate(room))];
        var mainButton = room.IsUnlock ? "ひらく！" : isHome ? "おくりもの" : isOpen ? "えらぶ" : "";
        return HeaderFooterContent.CreateWithBackButton(mainButton, ways).WithHelp(SpotTutorial.Id.MansionRoom);
    }

    public static void HandlePress(Mansion page, OwnRoomCloseUp visit, RoomView view, HomeScene.ButtonId id)
    {
        var room = view.Room!;
        if (id == HomeScene.ButtonId.BattleOk)
        {
            if (room.IsUnlock) visit.OpenNewRoom(page);
            id = room.OwnerId != 0 ? HomeScene.ButtonId.GiftButton : HomeScene.ButtonId.CharaChange;
        }
        if (room.IsLock || room.IsUnlock || !SheetTemplateNames.TryGetValue(id, out var sheet)) return;
        if (sheet == nameof(CharacterList) && visit.CollectVisitReward()) return;
        if (id == HomeScene.ButtonId.LivingTogether && !CanHaveRoommate(room)) Windows.ShowNotice(AppText.Common("LivingTogetherGrayButton"));
        else if (id == HomeScene.ButtonId.Makeover && room.OwnerId == 0) Windows.ShowNotice(AppText.Common("EnterReservationInfo"));
        else if (OpenSheet(page, visit, view, sheet, id)) visit.SetControlsVisible(false);
        else HomeScene.ShowNotAvailable(sheet);
    }

    public static bool CanHaveRoommate(MansionRoom room) =>
        ResourceManager.CharacterDatabase.GetUnitData(room.OwnerId) is { CurrentSkillLevel: >= MinSkillLevelForRoommate };

    private static bool OpenSheet(Mansion page, OwnRoomCloseUp visit, RoomView view, string sheet, HomeScene.ButtonId id)
    {
        visit.SkipCutIn();
        return RoomEditSheet.Open(page, view, sheet, id, () =>
        {
            visit.SetControlsVisible(true);
            page.ShowHeaderFooter();
        });
    }
}

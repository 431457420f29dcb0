using Rokkaku.Game.Home;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>The buttons that lead from the house to its halls, to its cottages, and to the room of another player who waits at the door.</summary>
public sealed class HallAndCottageEntryButtons : EngineBehaviour
{
    /// <summary>The numbers of the first hall and the first cottage that the player gets as the house grows.</summary>
    private const int FirstHallNumber = 1, FirstCottageNumber = 1001;

    private ulong guestButtonUnitId = ulong.MaxValue;
    private BadgedButton? hallsButton, cottagesButton;

    private static PremiumRoomInfo[] OwnedHalls => AppClient.AppSettings.prmRoomTable.GetPremiumRoomAll();

    private static PremiumRoomInfo[] OwnedCottages => AppClient.AppSettings.prmRoomTable.GetCottageRoomAll();

    private static ulong WaitingGuestUnitId => WebApiManager.Session.GuestPlayer is { visit_public_id: > 0 } guest ? guest.unit_id : 0;

    /// <summary>Handles a press of one of these buttons.</summary>
    /// <returns>False for any other button, and for the guest's button while no other player waits at the door.</returns>
    public static bool TryHandleButton(PageBase page, HomeScene.ButtonId door)
    {
        if (door == HomeScene.ButtonId.GuestButton && WaitingGuestUnitId != 0) (page as Mansion)?.AcceptInvitation();
        else if (door == HomeScene.ButtonId.PremiumRoomButton)
            OpenRoomsOrExplain(page, PageId.PremiumRoomList, OwnedHalls, "PremiumRoomTogetherGrayButton", FirstHallNumber);
        else if (door == HomeScene.ButtonId.VillaButton)
            OpenRoomsOrExplain(page, PageId.CottageList, OwnedCottages, "ExtraMansionGrayButton", FirstCottageNumber);
        else return false;
        return true;
    }

    protected override void OnCreated() => (hallsButton, cottagesButton) =
        (new(Node.FindByPath(nameof(HomeScene.ButtonId.PremiumRoomButton))), new(Node.FindByPath(nameof(HomeScene.ButtonId.VillaButton))));

    protected override void Update()
    {
        hallsButton!.Show(Features.IsEnablePremiumRoom, OwnedHalls);
        // The button to the cottages appears with the first hall already. Until the player has a cottage, a press tells at which level of the
        // house the first one comes.
        cottagesButton!.Show(Features.IsEnableCottage && OwnedHalls.Length + OwnedCottages.Length > 0, OwnedCottages);
        if (WaitingGuestUnitId == guestButtonUnitId) return;
        guestButtonUnitId = WaitingGuestUnitId;
        Node.ShowPart(nameof(HomeScene.ButtonId.GuestButton), guestButtonUnitId != 0);
        if (ResourceManager.CharacterDatabase.GetUnitData(guestButtonUnitId) is { } unit)
            Node.FindDeep(nameof(HomeScene.ButtonId.GuestButton))?.SetPicture("Icon", unit.IconName);
    }

    private static void OpenRoomsOrExplain(PageBase page, PageId way, PremiumRoomInfo[] rooms, string noRoomsText, int first)
    {
        if (rooms.Length > 0) page.Selected = way;
        else Windows.ShowNotice(AppText.Common(
            noRoomsText, Array.Find(ResourceManager.MansionDatabase.GetMansionExpTable(), row => row.PRMRoomNo == first)?.MansionLevel ?? 0));
    }

    /// <summary>The button to the halls or the one to the cottages, with its badges.</summary>
    private sealed class BadgedButton(Node? button)
    {
        private readonly UnlockCelebration unlockCelebration = new(button);
        private readonly Node? talkBadge = button?.FindDeep("Talk"), unlockBadge = button?.FindDeep("Badge");
        private readonly Node? noRoomsOverlay = button?.FindDeep("None");

        /// <summary>
        /// Shows or hides the button and its badges. The badge for a talk that waits replaces the one for a room that can be opened.
        /// </summary>
        public void Show(bool isEnabled, PremiumRoomInfo[] rooms)
        {
            var hasTalk = Array.Exists(rooms, static room => HomeScene.Instance!.HallAndCottageResidents.HasTalk(room));
            button?.SetActive(isEnabled);
            talkBadge?.SetActive(hasTalk);
            unlockBadge?.SetActive(!hasTalk && Array.Exists(rooms, static room => !room.is_release));
            noRoomsOverlay?.SetActive(rooms.Length == 0);
            unlockCelebration.CelebrateIfNew(rooms.Length > 0);
        }
    }
}

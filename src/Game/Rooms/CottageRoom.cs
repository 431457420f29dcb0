using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// One of the six private rooms of a cottage, each for a single character. Cottages are old packets, such as a shoe box: the player looks into
/// the room through an opening in the front.
/// </summary>
public sealed class CottageRoom : RoomCloseUpPage
{
    private static readonly Dictionary<HomeScene.ButtonId, string> SheetTemplateNames = new()
    {
        [HomeScene.ButtonId.Makeover] = "FurnitureList",
        [HomeScene.ButtonId.CharaChange] = "CharacterList",
        [HomeScene.ButtonId.BattleOk] = "GiftList",
    };

    private PremiumRoomInfo cottage = null!;
    private int place;

    public override HeaderFooterContent? OwnHeaderFooter =>
        HeaderFooterContent.CreateWithBackButton(
            TenantId != 0 ? "おくりもの" : "えらぶ",
            new FooterButtonContent(HomeScene.ButtonId.Makeover, "icon_furniture", "もようがえ", IsUnavailable: TenantId == 0),
            new FooterButtonContent(HomeScene.ButtonId.CharaChange, "icon_friends", "住む人"))
            .WithHelp(Rules.State.SpotTutorial.Id.ExtraMansion);

    /// <summary>The unit that is shown in the room; 0 for none.</summary>
    public ulong TenantId => ShownRoomView?.Room?.OwnerId ?? 0;

    /// <param name="host">The page over which the room appears.</param>
    /// <param name="cottage">The cottage.</param>
    /// <param name="place">The number of the room, from 1 to 6.</param>
    /// <param name="closed">Called when the room closes. Another character may live there by then.</param>
    public static void Open(PageBase host, PremiumRoomInfo cottage, int place, Action closed) =>
        Open<CottageRoom>(host, "VillaPrivateRoom", room => (room.cottage, room.place) = (cottage, place), closed);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (TenantId == 0 && id == HomeScene.ButtonId.BattleOk) id = HomeScene.ButtonId.CharaChange;
        if (!SheetTemplateNames.TryGetValue(id, out var sheet)) base.OnClicked(id);
        else if (TenantId == 0 && id != HomeScene.ButtonId.CharaChange) Windows.ShowNotice(AppText.Common("EnterReservationInfo"));
        else if (!RoomEditSheet.Open(this, ShownRoomView!, sheet, id, ShowControlsAgain)) HomeScene.ShowNotAvailable(sheet);
        else
        {
            SetControlsVisible(false);
            if (CoveringPage is CharacterList list) list.CottagePlaceToFill = place;
        }
    }

    protected override void OnOpening()
    {
        var room = new MansionRoom(cottage.prm_room_no, AppClient.AppSettings);
        room.ChangeCharacter(cottage.reserved[place - 1]);
        ShownRoomView?.NodeToRaise = Root!;
        ShownRoomView?.Show(room);
        Node.SetPicture("Packet", $"ui_apart_room_frame_{cottage.prm_room_no}");
        SetControlsVisible(true);
    }

    /// <summary>Shows the signs and buttons again when a sheet closes, for the character who lives here now.</summary>
    private void ShowControlsAgain()
    {
        SetControlsVisible(true);
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }

    /// <summary>Shows or hides the favourite button and the signs that tell who lives here. They are hidden while a sheet is open.</summary>
    private void SetControlsVisible(bool shows)
    {
        var number = $"{cottage.Number:000}";
        Node.GetInChildren<RoomSign>(true)?.Show(number, shows ? TenantId : 0);
        Node.ShowPart("Favourite", shows);
        Node.ShowPart("Vacant", shows && TenantId == 0);
        Node.SetText("Cottage", number);
        Node.SetText("Whose", AppText.Common("FreeRoom"));
    }
}

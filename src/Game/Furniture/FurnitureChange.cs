/*
 * Furniture is tried out directly on the room: a tap in the picker reaches TryItem, which changes
 * the room at once and then updates the name sign, the layout panel and the countdown to the
 * owner's comment. Confirming saves the room's furniture, while closing without confirming asks
 * first if anything has changed, and then restores it. The residents are sent away on opening and
 * called back on destruction, so both ways out bring them back.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Furniture;

/// <summary>The sheet that furnishes a room. The characters leave the room meanwhile, but its owner looks in to comment on new furniture.</summary>
public sealed class FurnitureChange : RoomEditSheet
{
    private const float CommentDelay = 1;

    public FurniturePicker? FurniturePicker;
    public FurnitureLayout? FurnitureLayout;

    public PlacedItemNameSign? ItemNameSign;

    /// <summary>The owner who looks in, and the speech balloon with the owner's comment.</summary>
    public Node? Commentator, OwnerCommentNode;

    private float secondsUntilComment;

    protected override HeaderFooterContent HeaderFooterWhileOpen =>
        HeaderFooterContent.CreateWithBackButton("これで きまり！", new FooterButtonContent(HomeScene.ButtonId.SwitchItem, "icon_placed", "おいたもの"))
            .WithHelp(Rules.State.SpotTutorial.Id.RoomDeco);

    private RoomFurniture FurnitureInRoom => Room.Furniture;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoCloseAfter(Room.SaveFurnitures()));
        else if (id == HomeScene.ButtonId.SwitchItem) FurnitureLayout?.TogglePanel(FurnitureInRoom.Placed);
        else base.OnClicked(id);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.RoomDeco);

    protected override void OnOpening()
    {
        SetResidentsAway(true);
        FurniturePicker?.Setup(AppClient.Player.Items.GetAll(), FurnitureInRoom.Placed.Contains, TryItem);
        // The commentator may still be inactive here, so the search has to include inactive nodes.
        Commentator?.GetInChildren<CharaController>(includeInactive: true)?.Show(Room.OwnerId);
    }

    protected override void RequestClose() => StartBlockingRoutine(CoConfirmDiscardAndClose());

    protected override void Update()
    {
        base.Update();
        // The countdown runs only while buttons are accepted. With steps of 0.4 s, 1 falls to 0.6,
        // 0.2 and -0.2, when the owner appears; from then on the first test returns.
        if (secondsUntilComment <= 0 || !AcceptsButtons || (secondsUntilComment -= World.DeltaTime) > 0) return;
        Commentator?.SetActive(true);
        Commentator?.GetInChildren<CharaController>()?.PlayMotion(ECharaMotion.Happy, 0);
    }

    protected override void OnDestroyed() => SetResidentsAway(false);

    private void SetResidentsAway(bool isAway)
    {
        if (ShownRoomView.OrNull()?.Residents is not { } people) return;
        people.IsRoomKeptEmpty = isAway;
        people.StartReplacingCharacters(Room.OwnerId, Room.GuestId);
    }

    private void TryItem(ItemInfo item)
    {
        Room.ChangeFurniture(item.ItemId);
        // Read after the change, because the same tap can place or remove the item.
        var isHere = FurnitureInRoom.Placed.Contains(item.ItemId);
        ItemNameSign?.Show(isHere ? item : null);
        Commentator?.SetActive(false);
        // Zero also cancels a comment still pending from the previous item.
        secondsUntilComment = isHere && item.Note != "" ? CommentDelay : 0;
        OwnerCommentNode?.SetText("Label", item.Note);
        // Does nothing while the panel is closed; TogglePanel fills it on opening.
        FurnitureLayout?.Show(FurnitureInRoom.Placed, item);
    }

    private IEnumerator<Wait?> CoConfirmDiscardAndClose()
    {
        if (FurnitureInRoom.IsChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseFurnitureList")));
            yield return sure;
            if (sure.Answer != 1) yield break;
            Room.RestoreFurnitures();
        }
        Close();
    }
}

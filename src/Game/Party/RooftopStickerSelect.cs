/*
 * Edits the stickers on the party's board through a StickerDragger, whose events drive the panel:
 * Changed updates the count, HeldChanged slides the sheet, and PeeledStickerLanded puts the
 * sticker on the character. The board's layout holds the edits and knows whether they are saved.
 * CoSave posts that layout, and OnClosing restores it if changes remain.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Stickers;
using Rokkaku.Platform.Animation;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>
/// Lets the player put stickers on the party's board. The sheet with the stickers slides away while the player carries one, or wants to see
/// only the board.
/// </summary>
public sealed class RooftopStickerSelect : RooftopSelectBase
{
    private const int MaxPeeledStickersShown = 3;
    /// <summary>
    /// In cents, like the lantern pitches in RooftopScene: seven semitones down.
    /// </summary>
    private const float SmackPitch = -700;

    public StickerAlbum? Album;
    public StickerDragger? Dragger;
    public Animator? SheetAnimator;

    /// <summary>The character on whom peeled-off stickers land.</summary>
    public CharaController? PeeledStickerReceiver;

    /// <summary>The parent of the last few stickers that have landed on the character.</summary>
    public Node? StickerParentOnCharacter;

    /// <summary>
    /// isSheetHidden follows the View button and is reset at each opening. A carried sticker slides
    /// the sheet without changing it, so HeldChanged can tell whether to bring the sheet back.
    /// </summary>
    private bool isOpened, isSheetHidden;

    private enum ButtonId { View, Peel }

    public override bool IsHoldingItem => Dragger is { IsBusy: true };

    public override bool IsChanged => BoardLayout.HasChanged;

    /// <summary>
    /// Read from the board at each use, because RooftopHome.ShowSavedParty hands the board another
    /// layout.
    /// </summary>
    private StickerLayout BoardLayout => RooftopPage.StickerBoard!.Layout!;

    public override IEnumerator<Wait?> CoSave()
    {
        var save = WebApiManager.Post(
            new ApiPartyStickerSet { sticker_list = [.. BoardLayout.StickersBackToFront.Select(static row => new U_PartySticker(row))] });
        yield return Wait.Until(() => save.IsDone);
        // After a failure the layout still counts as changed, so OnClosing undoes the edits.
        if (save.StatusCode == WebApiStatus.OK) BoardLayout.MarkAsSaved();
    }

    public override void OnClosing()
    {
        Dragger!.IsOn = false;
        RooftopPage.StickerBoard!.Chosen = null;
        if (!IsChanged) return;
        BoardLayout.Restore();
        RooftopPage.StickerBoard.Refresh();
        // Restore can bring back a sticker that was peeled off, which would otherwise show on the
        // board and on the character at once.
        RemoveFromCharacterIfOnBoard();
    }

    protected override void OnOpening()
    {
        Dragger!.IsOn = true;
        BindButtons<ButtonId>(Node, HandleButton);
        SetSheetVisible(true);
        if (isOpened) Album!.BuildPages();
        else SetupOnce();
        ShowCount();
    }

    /// <summary>
    /// Runs at the first opening only: a second call would subscribe the handlers again, and each
    /// event would then run them twice.
    /// </summary>
    private void SetupOnce()
    {
        isOpened = true;
        Dragger!.CanStick = screen => RooftopPage.StickerArea!.GetOrAddRect().Contains(GetInParents<Canvas>()!.ScreenToWorld(screen));
        Dragger.Changed += ShowCount;
        Dragger.PeeledStickerLanded += StickOnCharacter;
        Dragger.HeldChanged += icon => Slide(icon is null && !isSheetHidden);
        Album!.Open(Dragger);
    }

    private void HandleButton(ButtonId button)
    {
        if (Dragger!.IsBusy) return;
        if (button == ButtonId.View)
        {
            SetCurrentPressSound(SoundId.SE_0070_Toggle);
            // Passing the current hidden state toggles it: if the sheet is hidden, true makes it
            // visible.
            SetSheetVisible(isSheetHidden);
        }
        else Dragger.RemoveChosenSticker();
    }

    /// <summary>Puts a peeled-off sticker on the character, who flinches.</summary>
    private void StickOnCharacter(StickerIcon icon)
    {
        AudioManager.Instance.PlaySound(SoundId.SE_1250_Placement, false, SmackPitch, 0);
        PeeledStickerReceiver?.PlayMotion(ECharaMotion.Hit, 0);
        icon.Node.SetParent(StickerParentOnCharacter, keepWorldTransform: true);
        icon.Node.LocalPosition = new Vector3(World.Random.Next(-34, 35), World.Random.Next(-130, 40), 0);
        icon.Node.LocalScale = new Vector3(0.5f, 0.5f, 1);
        // With four stickers, SkipLast(3) leaves the first child to destroy. ToArray copies the
        // selection before Destroy can change the children.
        foreach (var old in StickerParentOnCharacter!.Children.SkipLast(MaxPeeledStickersShown).ToArray()) old.Destroy();
    }

    /// <summary>Removes stickers from the character if they are on the party's board again.</summary>
    private void RemoveFromCharacterIfOnBoard()
    {
        foreach (var icon in StickerParentOnCharacter?.GetAllInChildren<StickerIcon>() ?? [])
            if (icon.Sticker is { } sticker && BoardLayout.FindById(sticker.StickerId) is not null) icon.Node.Destroy();
    }

    private void SetSheetVisible(bool shows)
    {
        isSheetHidden = !shows;
        Node.FindDeep(nameof(ButtonId.View))?.SetText("Label", AppText.Common(shows ? "PartyBoardAlone" : "PartyBoardSheet"));
        Slide(shows);
    }

    private void Slide(bool isIn) => SheetAnimator?.Play(isIn ? "IN" : "OUT");

    private void ShowCount()
    {
        var most = ResourceManager.GlobalDatabase.GetGlobalSettings().PartyStickerLimit;
        Node.SetText("Count", AppText.Common("PartyStickers", BoardLayout.StickersBackToFront.Count, most));
        Node.ShowPart("Full", BoardLayout.StickersBackToFront.Count >= most);
        RemoveFromCharacterIfOnBoard();
    }
}

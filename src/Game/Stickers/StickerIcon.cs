using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Stickers;

/// <summary>A sticker on its sheet, in the hand or on a board. Passes clicks and drags on to its <see cref="StickerHand"/>.</summary>
public sealed class StickerIcon : EngineBehaviour, IPointerClickHandler, IDragHandler
{
    /// <summary>The factor between places, scales and angles and their stored values, which are in hundredths.</summary>
    private const float Parts = 100;

    /// <summary>The length to which an icon's longer side is limited. Larger pictures, as those of whole sheets, are scaled down.</summary>
    private const float Largest = 124;

    public Image? Picture;

    /// <summary>The sticker's shape in one colour, which shows as a rim if the sticker is chosen.</summary>
    public Image? Rim;

    /// <summary>The area of the sticker that reacts to touches.</summary>
    public PaintedArea? Paint;

    public StickerInfo? Sticker { get; private set; }

    public StickerHand? Hand { get => field.OrNull(); set; }

    public bool IsChosen { set => Rim?.Node.SetActive(value); }

    public void Show(StickerInfo? sticker)
    {
        Sticker = sticker;
        var picture = ResourceManager.LoadAsset<Sprite>(sticker?.IconName);
        foreach (var image in (Image?[])[Picture, Rim]) image?.Sprite = picture;
        Picture?.IsOn = picture is not null;
        Paint?.Sprite = picture;
        if (picture is not null) Node.UseRect().Size = picture.Size * Math.Min(1, Largest / Math.Max(picture.Size.X, picture.Size.Y));
    }

    /// <summary>Plays the animation of a sticker that has just been stuck on.</summary>
    public void Land() => Get<Animator>()?.Play("Stuck");

    /// <summary>Puts the sticker where it was stored, with its scale and angle.</summary>
    public void Place(U_StickerSet row)
    {
        Node.LocalPosition = new Vector3(row.x / Parts, row.y / Parts, 0);
        Node.LocalScale = new Vector3(row.scale / Parts, row.scale / Parts, 1);
        Node.LocalAngles = new Vector3(0, 0, row.rotate / Parts);
    }

    /// <summary>Returns the sticker's present place, scale and angle in their stored form.</summary>
    public U_StickerSet ReadPlace() => new(
        0, Sticker?.StickerId ?? 0, 0, (int)(Node.LocalPosition.X * Parts), (int)(Node.LocalPosition.Y * Parts),
        (int)(Node.LocalScale.X * Parts), (int)(Node.LocalAngles.Z * Parts));

    protected override void Created()
    {
        if (Rim is not { } rim) return;
        rim.Material = new Material();
        rim.Material.SetColour("_ShadowColor", rim.Tint);
        rim.Tint = Colour.White;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!pointer.IsDragging) Hand?.Choose(this);
    }

    public void OnBeginDrag(PointerEvent pointer) => Hand?.Lift(this, pointer);

    public void OnDrag(PointerEvent pointer) => Hand?.Carry(pointer);

    public void OnEndDrag(PointerEvent pointer) => Hand?.Drop(pointer);
}

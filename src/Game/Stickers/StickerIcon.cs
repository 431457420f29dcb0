using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Game.Stickers;

/// <summary>The icon of a sticker, for example in the album or on a board. Passes clicks and drags on to its <see cref="StickerDragger"/>.</summary>
public sealed class StickerIcon : EngineBehaviour, IPointerClickHandler, IDragHandler
{
    /// <summary>Places, scales and angles are stored in hundredths.</summary>
    private const float HundredthsPerUnit = 100;

    /// <summary>The maximum length of an icon's longer side at scale 1. Larger pictures are scaled down.</summary>
    private const float MaxSideLength = 124;

    public Image? Picture;

    /// <summary>The sticker's shape in one colour, which shows as a rim if the sticker is chosen.</summary>
    public Image? SelectionRim;

    /// <summary>The area of the sticker that reacts to touches.</summary>
    public SpriteShapedTouchArea? TouchArea;

    /// <summary>Whether this is only the outline that a sticker leaves in the album. It can be clicked, but not dragged.</summary>
    public bool IsOutline;

    public StickerInfo? Sticker { get; private set; }

    public StickerDragger? Dragger { get => field.OrNull(); set; }

    public bool IsChosen { set => SelectionRim?.Node.SetActive(value); }

    public void Show(StickerInfo? sticker)
    {
        Sticker = sticker;
        var picture = ResourceManager.LoadAsset<Sprite>(sticker?.IconName);
        foreach (var image in (Image?[])[Picture, SelectionRim]) image?.Sprite = picture;
        Picture?.IsOn = picture is not null;
        TouchArea?.Sprite = picture;
        if (picture is not null)
            Node.GetOrAddRect().Size = picture.SizeInUnits * Math.Min(1, MaxSideLength / Math.Max(picture.SizeInUnits.X, picture.SizeInUnits.Y));
    }

    /// <summary>Plays the animation of a sticker that has just been stuck on.</summary>
    public void PlayLanding() => Get<Animator>()?.Play("Stuck");

    /// <summary>Applies the stored place, scale and angle of the sticker.</summary>
    public void ApplyStoredPlacement(U_StickerSet row)
    {
        Node.LocalPosition = new Vector3(row.x / HundredthsPerUnit, row.y / HundredthsPerUnit, 0);
        Node.LocalScale = new Vector3(row.scale / HundredthsPerUnit, row.scale / HundredthsPerUnit, 1);
        Node.LocalAngles = new Vector3(0, 0, row.rotate / HundredthsPerUnit);
    }

    /// <summary>Returns the sticker's present place, scale and angle in their stored form.</summary>
    public U_StickerSet ToRow() => new(
        0, Sticker?.StickerId ?? 0, 0, ToHundredths(Node.LocalPosition.X), ToHundredths(Node.LocalPosition.Y),
        ToHundredths(Node.LocalScale.X), ToHundredths(Node.LocalAngles.Z));

    /// <summary>
    /// Cuts off what is smaller than a hundredth. Rounds off calculation errors first: otherwise a sticker could shrink a little with each move.
    /// </summary>
    private static int ToHundredths(float value) => (int)MathF.Round(value * HundredthsPerUnit, 1);

    protected override void OnCreated()
    {
        if (SelectionRim is not { } rim) return;
        rim.Material = new Material();
        rim.Material.SetColour("_ShadowColor", rim.Tint);
        rim.Tint = Colour.White;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!pointer.IsDragging) Dragger?.Choose(this);
    }

    public void OnBeginDrag(PointerEvent pointer) => Dragger?.Lift(this, pointer);

    public void OnDrag(PointerEvent pointer) => Dragger?.Carry(pointer);

    public void OnEndDrag(PointerEvent pointer) => Dragger?.Drop(pointer);
}

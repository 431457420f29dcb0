using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Stickers;

/// <summary>
/// Shows the stickers of a layout, except for the background sheet, on the card of a deck or the board of a party. Their places are measured from
/// the middle of this object.
/// <code>board.Show(StickerLayout.OfCard(items, settings, rows));</code>
/// </summary>
public sealed class StickerBoard : EngineBehaviour
{
    private const string IconTemplateName = "StickerIcon";

    private readonly Dictionary<long, StickerIcon> icons = [];
    private StickerIcon? chosen;

    public StickerLayout? Layout { get; private set; }

    /// <summary>The component that moves the stickers, if there is one.</summary>
    public StickerDragger? Dragger
    {
        get => field.OrNull();
        set
        {
            field = value;
            foreach (var icon in icons.Values) icon.Dragger = value;
        }
    }

    /// <summary>The chosen sticker. It has a golden rim, and the player can turn and scale it.</summary>
    public StickerIcon? Chosen
    {
        get => chosen.OrNull();
        set
        {
            Chosen?.IsChosen = false;
            chosen = value;
            value?.IsChosen = true;
        }
    }

    public void Show(StickerLayout layout)
    {
        Layout = layout;
        Refresh();
    }

    public StickerIcon? Find(long id) => icons.GetValueOrDefault(id);

    /// <summary>Updates the icons after a change of the layout.</summary>
    public void Refresh()
    {
        var left = icons.Keys.Where(id => Layout?.FindById(id) is null || IsBackgroundSticker(id)).ToArray();
        foreach (var id in left) RemoveIcon(id);
        foreach (var row in Layout?.StickersBackToFront ?? [])
        {
            if (ResourceManager.ItemDatabase.GetSticker(row.sticker_id) is not { } sticker || IsBackgroundSticker(row.sticker_id)) continue;
            var icon = Find(row.sticker_id) ?? MakeIcon(sticker.StickerId);
            icon.ApplyStoredPlacement(row);
            icon.Node.SetAsLastSibling();
        }
    }

    /// <summary>Adds an icon to the board, and keeps it where it is on the screen.</summary>
    internal void AddKeepingPosition(StickerIcon icon)
    {
        icon.Node.SetParent(Node, keepWorldTransform: true);
        icons[icon.Sticker!.StickerId] = icon;
    }

    /// <summary>Removes an icon from the board's list without destroying it.</summary>
    internal void DetachIcon(StickerIcon icon) => icons.Remove(icon.Sticker!.StickerId);

    internal static StickerIcon MakeIcon(Node parent, long id, StickerDragger? hand)
    {
        var icon = ResourceManager.LoadAsset<Template>(IconTemplateName)!.Instantiate(parent).Get<StickerIcon>()!;
        icon.Dragger = hand;
        icon.Show(ResourceManager.ItemDatabase.GetSticker(id));
        return icon;
    }

    /// <summary>Whether the sticker is a sheet, the background below all other stickers. Sheets have no icon here.</summary>
    private static bool IsBackgroundSticker(long id) => StickerLayout.KindOf(ResourceManager.ItemDatabase.GetSticker(id)) == StickerCategory.Board;

    private StickerIcon MakeIcon(long id) => icons[id] = MakeIcon(Node, id, Dragger);

    private void RemoveIcon(long id)
    {
        if (icons.Remove(id, out var icon)) icon.Node.Destroy();
    }
}

using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Stickers;

/// <summary>
/// Shows the stickers of a layout, on a deck's card as on a party's board. They lie around the middle of its object, in its own measure.
/// <code>board.Show(StickerLayout.OfCard(items, settings, rows));</code>
/// </summary>
public sealed class StickerBoard : EngineBehaviour
{
    private const string IconTemplate = "StickerIcon";

    private readonly Dictionary<long, StickerIcon> icons = [];
    private StickerIcon? chosen;

    public StickerLayout? Layout { get; private set; }

    /// <summary>Who may move them; nobody on boards that are only looked at.</summary>
    public StickerHand? Hand
    {
        get => field.OrNull();
        set
        {
            field = value;
            foreach (var icon in icons.Values) icon.Hand = value;
        }
    }

    /// <summary>Has a golden rim, and is what two fingers turn and stretch.</summary>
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

    /// <summary>After every change of the layout.</summary>
    public void Refresh()
    {
        var left = icons.Keys.Where(id => Layout?.Find(id) is null || IsSheet(id)).ToArray();
        foreach (var id in left) Remove(id);
        foreach (var row in Layout?.Rows ?? [])
        {
            if (ResourceManager.ItemDatabase.GetSticker(row.sticker_id) is not { } sticker || IsSheet(row.sticker_id)) continue;
            var icon = Find(row.sticker_id) ?? Make(sticker.StickerId);
            icon.Place(row);
            icon.Node.SetAsLastSibling();
        }
    }

    /// <summary>An icon that lies here from now on, wherever it has come from.</summary>
    internal void Take(StickerIcon icon)
    {
        icon.Node.SetParent(Node, keepWorldPlace: true);
        icons[icon.Sticker!.StickerId] = icon;
    }

    /// <summary>An icon that has left, and goes its own way.</summary>
    internal void Release(StickerIcon icon) => icons.Remove(icon.Sticker!.StickerId);

    internal static StickerIcon Make(Node parent, long id, StickerHand? hand)
    {
        var icon = ResourceManager.LoadAsset<Template>(IconTemplate)!.Instantiate(parent).Get<StickerIcon>()!;
        icon.Hand = hand;
        icon.Show(ResourceManager.ItemDatabase.GetSticker(id));
        return icon;
    }

    /// <summary>Sheets lie below all others and fill the card; one that was dropped here becomes that.</summary>
    private static bool IsSheet(long id) => StickerLayout.KindOf(ResourceManager.ItemDatabase.GetSticker(id)) == StickerCategory.Board;

    private StickerIcon Make(long id) => icons[id] = Make(Node, id, Hand);

    private void Remove(long id)
    {
        if (icons.Remove(id, out var icon)) icon.Node.Destroy();
    }
}

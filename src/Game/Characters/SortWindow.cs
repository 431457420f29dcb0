using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>Asks the player how to sort a list of characters. The marked order counts, however the window is closed.</summary>
public sealed class SortWindow : ModalWindow
{
    public UnitSortId Key { get; set; }

    public static string NameOf(UnitSortId key) => AppText.Common($"charalist_sortbutton_{(int)key + 1}");

    protected override void OnOpening()
    {
        BindButtons<UnitSortId>(Node, Choose, isShared: true);
        for (var key = UnitSortId.Number; key < UnitSortId.MaxNum; key++) Node.FindDeep(key.ToString())?.SetText("Label", NameOf(key));
        if (Engine.ScreenManager is { } screen && screen.VirtualGameWidth > screen.VirtualGameHeight) LowerForLandscape();
        MarkChosen();
    }

    /// <summary>Moves the window and its balloon down, because there is little space above them on a landscape screen.</summary>
    private void LowerForLandscape()
    {
        Node.FindDeep("Window")?.GetOrAddRect().AnchoredPosition = new Vector2(0, -60);
        Node.FindDeep("Balloon")?.GetOrAddRect().AnchoredPosition = new Vector2(96, 34);
    }

    private void Choose(UnitSortId key)
    {
        SetCurrentPressSound(SoundId.SE_0070_Toggle);
        Key = key;
        MarkChosen();
    }

    private void MarkChosen()
    {
        for (var key = UnitSortId.Number; key < UnitSortId.MaxNum; key++) Node.FindDeep(key.ToString())?.ShowPart("Chosen", key == Key);
        if (Node.FindDeep(Key.ToString()) is { } chosen)
            Node.FindDeep("Glow")?.GetOrAddRect().AnchoredPosition = chosen.GetOrAddRect().AnchoredPosition;
    }
}

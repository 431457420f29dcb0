/*
 * Fills a list with the offered characters, marks the chosen one and reports a tap through
 * CharacterPicked before closing. The opener sets the properties beforehand, because OnOpening
 * reads them.
 */
using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Photo;

/// <summary>Lets the player choose the character in the photograph.</summary>
public sealed class PhotoCharacterWindow : ModalWindow
{
    /// <summary>How far the list was scrolled when the player last chose a character.</summary>
    private static Vector2 lastScrollPosition = Vector2.One;

    private ScrollView? scrollView;

    public UnitInfo[] Units { get; set; } = [];

    public ulong ChosenUnitId { get; set; }

    public Action<UnitInfo> CharacterPicked { get; set; } = static _ => { };

    protected override void OnOpening()
    {
        new RowList<UnitInfo>(Node.FindDeep("List"), "CharacterTile", FillRow).Show(Units);
        scrollView = Node.FindDeep("List")?.GetInChildren<ScrollView>(true);
        // Restored after the rows are made, since the scroll position refers to the filled list.
        scrollView?.NormalizedPosition = lastScrollPosition;
    }

    private void FillRow(Node row, UnitInfo unit)
    {
        row.Get<CharacterTile>()!.Show(unit, unit.CharacterName, isGlad: unit.UnitId == ChosenUnitId);
        row.ShowPart("Chosen", unit.UnitId == ChosenUnitId);
        row.ShowPart("Check", unit.UnitId == ChosenUnitId);
        BindButton(row, () =>
        {
            // Kept in a static field, so the next window opens at the same place. Closing without
            // a choice leaves the old value.
            lastScrollPosition = scrollView?.NormalizedPosition ?? lastScrollPosition;
            CharacterPicked(unit);
            Close(1);
        });
    }
}

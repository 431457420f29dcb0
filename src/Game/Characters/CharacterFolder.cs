namespace Rokkaku.Game.Characters;

/// <summary>
/// Lists the costumes of one character that share an entry in the list of characters. So far, each costume has an entry of its own, so this
/// window never opens. A tap chooses a costume for the pair; a long press closes the window, to show the costume in full.
/// </summary>
public sealed class CharacterFolder : ModalWindow
{
    private const float LongPressSeconds = 0.5f;

    private (UnitInfo Unit, double Since)? pressedUnit;
    private RowList<UnitInfo>? rows;

    public UnitInfo[] Units { get; set; } = [];

    /// <summary>Shows a costume on its tile, as the list of characters does on its own tiles.</summary>
    public Action<Node, UnitInfo[]> FillCharacterTile { get; set; } = static (_, _) => { };

    public Action<UnitInfo> CostumeChosen { get; set; } = static _ => { };

    /// <summary>The costume that the player wants to see in full; null if none.</summary>
    public UnitInfo? UnitForDetailPage { get; private set; }

    protected override void OnOpening()
    {
        Node.SetText("Sheet/Ribbon/Label", Units.FirstOrDefault()?.CharacterName);
        rows = new RowList<UnitInfo>(Node.FindDeep("List"), "CharacterTile", SetupTile);
        rows.Show(Units);
    }

    protected override void Update()
    {
        base.Update();
        if (pressedUnit is not { } press || World.Time - press.Since < LongPressSeconds) return;
        (pressedUnit, UnitForDetailPage) = (null, press.Unit);
        Close();
    }

    private void SetupTile(Node row, UnitInfo unit)
    {
        FillCharacterTile(row, [unit]);
        BindButton(row, () =>
        {
            pressedUnit = null;
            CostumeChosen(unit);
            rows!.Show(Units);
        });
        var button = row.Get<ButtonBase>()!;
        button.onPressed = () => pressedUnit = (unit, World.Time);
        button.onCanceled = () => pressedUnit = null;
    }
}

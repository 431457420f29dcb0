namespace Rokkaku.Game.Framework;

/// <summary>A group of buttons of which at most one is selected.</summary>
public class SelectButtonGroup : EngineBehaviour
{
    public bool AutoSoundModeOn = true;

    /// <summary>Called with the newly selected button, and the one that the group has deselected. Either may be null.</summary>
    public Action<ButtonBase?, ButtonBase?>? onSelectChange;

    private ButtonBase[] buttonList = [];
    private int selectedIndex = -1;

    public void UpdateButtonList()
    {
        buttonList = [.. Node.GetAllInChildren<ButtonBase>(includeInactive: true)];
        selectedIndex = -1;
    }

    public void UpdateSelected(ButtonBase? selected, bool soundOn)
    {
        if (buttonList.Length == 0) UpdateButtonList();
        var previous = GetSelectedButton();
        if (previous is not { IsSelected: true } || previous == selected) previous = null;
        previous?.SetSelected(false, soundOn, false);
        if (selected is null) selectedIndex = -1;
        else if (Array.IndexOf(buttonList, selected) is >= 0 and var index) selectedIndex = index;
        onSelectChange?.Invoke(selected, previous);
    }

    public ButtonBase? GetSelectedButton() => selectedIndex < 0 ? null : buttonList[selectedIndex];

    public void Reset()
    {
        if (buttonList.Length > 0) UpdateSelected(buttonList[0], false);
    }
}

namespace Rokkaku.Platform.Ui;

public sealed class Toggle : Selectable, IPointerClickHandler
{
    private bool isChosen;

    /// <summary>The node that is shown while the toggle is on.</summary>
    public Node? On { get; set; }

    /// <summary>The node that is shown while the toggle is off.</summary>
    public Node? Off { get; set; }

    public event Action<bool>? Changed;

    public bool IsChosen
    {
        get => isChosen;
        set
        {
            if (isChosen == value) return;
            isChosen = value;
            ShowChoice();
            Changed?.Invoke(value);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable()) IsChosen = !IsChosen;
    }

    protected override void Enabled()
    {
        base.Enabled();
        ShowChoice();
    }

    private void ShowChoice()
    {
        On?.SetActive(isChosen);
        Off?.SetActive(!isChosen);
    }
}

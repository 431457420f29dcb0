namespace Rokkaku.Platform.Ui;

public sealed class Toggle : Selectable, IPointerClickHandler
{
    private bool isChosen;

    /// <summary>The node that is shown while the toggle is on.</summary>
    public Node? OnNode { get; set; }

    /// <summary>The node that is shown while the toggle is off.</summary>
    public Node? OffNode { get; set; }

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

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowChoice();
    }

    private void ShowChoice()
    {
        OnNode?.SetActive(isChosen);
        OffNode?.SetActive(!isChosen);
    }
}

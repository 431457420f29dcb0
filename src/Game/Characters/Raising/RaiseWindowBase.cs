namespace Rokkaku.Game.Characters.Raising;

/// <summary>
/// A window in which the player spends something, mostly to raise a character. On success, its answer is 1. While <see cref="CoSpend"/> runs, the
/// window's buttons do nothing.
/// </summary>
public abstract class RaiseWindowBase : ModalWindow
{
    private enum ButtonId { Spend }

    public UnitInfo Unit { get; set; } = null!;

    /// <summary>Handles a press of the orange button. Has to close the window once something has been spent.</summary>
    protected abstract IEnumerator<Wait?> CoSpend();

    protected override void OnOpening() => BindButtons<ButtonId>(Node, _ => StartBlockingRoutine(CoSpend()));

    /// <summary>Hides the orange button, because nothing can be spent, and moves the other one to the middle.</summary>
    protected void HideSpendButton()
    {
        Node.ShowPart("Spend", false);
        if (Node.FindDeep("No")?.GetOrAddRect() is { } no) no.AnchoredPosition = no.AnchoredPosition with { X = 0 };
    }
}

namespace Rokkaku.Game.Characters.Raising;

/// <summary>A window that spends something on a character. It closes with 1 when that has worked; meanwhile nothing else can be pressed.</summary>
public abstract class RaiseWindow : ModalWindow
{
    private enum Button { Spend }

    public UnitInfo Unit { get; set; } = null!;

    /// <summary>The orange button was pressed. The window stays open unless this closes it.</summary>
    protected abstract IEnumerator<Wait?> CoSpend();

    protected override void Enter() => Bind<Button>(Node, _ => Work(CoSpend()));

    /// <summary>There is nothing to spend. What is left stands in the middle.</summary>
    protected void Withhold()
    {
        Node.Show("Spend", false);
        if (Node.FindDeep("No")?.UseRect() is { } no) no.AnchoredPosition = no.AnchoredPosition with { X = 0 };
    }
}

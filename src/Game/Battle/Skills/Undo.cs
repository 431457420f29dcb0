namespace Rokkaku.Game.Battle.Skills;

/// <summary>Takes back, once, what was done for a while.</summary>
internal sealed class Undo(Action action) : IDisposable
{
    private Action? left = action;

    public void Dispose()
    {
        var undo = left;
        left = null;
        undo?.Invoke();
    }
}

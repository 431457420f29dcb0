namespace Rokkaku.Game.Battle.Skills;

/// <summary>Runs an action once when it is disposed, to undo a temporary change.</summary>
internal sealed class DisposableAction(Action action) : IDisposable
{
    private Action? left = action;

    public void Dispose()
    {
        var undo = left;
        left = null;
        undo?.Invoke();
    }
}

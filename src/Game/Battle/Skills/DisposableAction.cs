namespace Rokkaku.Game.Battle.Skills;

/// <summary>Runs an action once when it is disposed, to undo a temporary change.</summary>
internal sealed class DisposableAction(Action action) : IDisposable
{
    private Action? pendingAction = action;

    public void Dispose()
    {
        var undo = pendingAction;
        pendingAction = null;
        undo?.Invoke();
    }
}

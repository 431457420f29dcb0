namespace Rokkaku.Game.Battle.Skills;

/// <summary>Undoes a temporary change when disposed, by running an action. Further calls of <see cref="Dispose"/> do nothing.</summary>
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

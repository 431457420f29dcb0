namespace Rokkaku.GameServer;

/// <summary>Creates a value when it is first needed. If that fails, the next caller tries again; a default Lazy would cache the exception.</summary>
internal sealed class RetryingLazy<T>(Func<T> make) where T : class
{
    private readonly Lock valueLock = new();
    private volatile T? value;

    public T Value => value ?? Make();

    private T Make()
    {
        lock (valueLock) return value ??= make();
    }
}

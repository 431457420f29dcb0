namespace Rokkaku.GameServer;

/// <summary>Creates a value when it is first needed. Unlike Lazy, it doesn't cache an exception: the next caller tries again.</summary>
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

namespace Rokkaku.GameServer;

/// <summary>Retries for a second what may fail only for a moment, for example because another program holds a file.</summary>
internal static class Patience
{
    private const int Milliseconds = 1000, Pause = 20;

    /// <param name="mayPass">Whether a retry makes sense after this exception.</param>
    public static T Try<T>(Func<T> work, Func<Exception, bool> mayPass)
    {
        var end = Environment.TickCount64 + Milliseconds;
        while (true)
        {
            try
            {
                return work();
            }
            catch (Exception failure) when (Environment.TickCount64 < end && mayPass(failure))
            {
                Thread.Sleep(Pause);
            }
        }
    }
}

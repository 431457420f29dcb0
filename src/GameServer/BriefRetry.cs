namespace Rokkaku.GameServer;

/// <summary>
/// Retries work that may fail only for a moment, for example because another program holds a file. Gives up once a second has passed and three
/// tries have failed.
/// </summary>
internal static class BriefRetry
{
    private const int TotalMilliseconds = 1000, PauseMilliseconds = 20;

    /// <summary>The number of tries that are allowed even if the time is up: on a busy computer, the first one alone can take all of it.</summary>
    private const int FewestTries = 3;

    /// <param name="mayPass">Whether a retry makes sense after this exception.</param>
    public static T Run<T>(Func<T> work, Func<Exception, bool> mayPass)
    {
        var end = Environment.TickCount64 + TotalMilliseconds;
        for (var tries = 1; ; tries++)
        {
            try
            {
                return work();
            }
            catch (Exception failure) when ((tries < FewestTries || Environment.TickCount64 < end) && mayPass(failure))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}

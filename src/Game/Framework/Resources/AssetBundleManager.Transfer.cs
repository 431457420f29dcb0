using System.Globalization;
using Rokkaku.Platform.Web;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Framework.Resources;

public sealed partial class AssetBundleManager
{
    /// <summary>The error status if this machine can't save a bundle. The game server sends the same status when its disk is full.</summary>
    public const long NoSpaceStatus = 507;

    private IEnumerator<Wait?> CoDownload(string[] names, OnDownloadProgressUpdate? update)
    {
        for (var fileIndex = 0; fileIndex < names.Length;)
        {
            var name = names[fileIndex];
            // If the bundle's manifest can't be downloaded, the checksum in the index counts.
            var crc = extraInfo.bundles.FirstOrDefault(b => b.name == name)?.crc ?? 0;
            yield return StartRoutine(CoFetchBundleCrc(name, found => crc = found));
            var isKnown = crc != 0 && DiskCache.IsNewest(name, ver, crc);
            if (isKnown && LoadedBundles.Contains(name))
            {
                // Stores the checksum again, in case the preferences couldn't be saved after the download.
                World.Preferences.SetString(VERSION_KEY_PREFIX + name, FormatCrc(crc));
                update?.Invoke(1, fileIndex++, false, "");
                continue;
            }
            Unload(name);
            var (problem, at) = (-1L, fileIndex);
            if (!isKnown)
            {
                // Runs inside this routine, so that the download stops when this routine does.
                using var fetch = CoDownloadBundle(name, crc, true, share => update?.Invoke(share, at, false, ""), code => problem = code);
                while (fetch.MoveNext()) yield return fetch.Current;
            }
            // After a failed download the bundle isn't opened: an older copy must not pass for the new one.
            if (problem < 0 && LoadedBundles.OpenCached(name) is { } deciphering) yield return StartRoutine(deciphering);
            // If the bundle didn't open but its file is still there, a virus scanner may be reading the file. This takes only a moment.
            var isHeld = problem < 0 && !LoadedBundles.Contains(name) && DiskCache.IsNewest(name, ver, crc);
            if (isHeld) yield return Wait.Seconds(0.1f);
            // Repeats the loop for the same bundle. If its file was damaged and is deleted by now, this downloads the bundle again.
            if (isKnown || isHeld) continue;
            if (LoadedBundles.Contains(name)) fileIndex++;
            else if (OnWebRequestError is null) yield break;
            else yield return StartRoutine(OnWebRequestError(Math.Max(0, problem)));
        }
        WriteCachedNames();
        CalcDownloadSize();
        isReady = true;
        update?.Invoke(1, names.Length, true, "");
    }

    private IEnumerator<Wait?> CoFetchBundleCrc(string name, Action<uint> found)
    {
        using var request = new WebRequest(WithTimestamp(baseURL + name + ".manifest")) { Timeout = WEBREQUEST_TIMEOUT_SECONDS };
        yield return request.Send();
        if (!request.HasFailed) found(ReadCrc(request.ReplyText));
    }

    /// <summary>Returns the number after "CRC: ". Without one it returns 0, which means that there is nothing to check against.</summary>
    internal static uint ReadCrc(string manifest)
    {
        const string crcPrefix = "CRC: ";
        var at = manifest.IndexOf(crcPrefix, StringComparison.Ordinal);
        if (at < 0) return 0;
        var line = manifest[(at + crcPrefix.Length)..].Split('\n')[0].Trim();
        return uint.TryParse(line, NumberStyles.None, CultureInfo.InvariantCulture, out var crc) ? crc : 0;
    }

    /// <summary>Downloads a bundle into the cache, and notes its checksum in the preferences, unless it is unknown (0).</summary>
    /// <param name="mayTakeLong">Whether the download may go on as long as data arrives. If not, the timeout counts for the whole bundle.</param>
    private IEnumerator<Wait?> CoDownloadBundle(string name, uint crc, bool mayTakeLong, Action<float> progress, Action<long> failed)
    {
        using var request = new WebRequest(WithTimestamp(baseURL + name))
        {
            Timeout = WEBREQUEST_TIMEOUT_SECONDS,
            IsTimeoutPerPart = mayTakeLong,
        }.Send();
        while (!request.IsDone)
        {
            progress(request.Progress);
            yield return null;
        }
        var bytes = request.ReplyBody;
        if (request.HasFailed || crc != 0 && BundleChecksum.Of(bytes) != crc)
        {
            failed(request.Status);
            yield break;
        }
        if (!DiskCache.Store(name, ver, crc, bytes))
        {
            failed(NoSpaceStatus);
            yield break;
        }
        if (crc == 0) yield break;
        World.Preferences.SetString(VERSION_KEY_PREFIX + name, FormatCrc(crc));
    }

    private IEnumerator<Wait?> CoLoad(string[] names, OnLoadComplete? cb)
    {
        foreach (var name in names.Where(n => !LoadedBundles.Contains(n)))
        {
            if (LoadedBundles.OpenCached(name) is { } deciphering) yield return StartRoutine(deciphering);
            while (!LoadedBundles.Contains(name))
            {
                var problem = 0L;
                yield return StartRoutine(CoDownloadBundle(name, 0, false, _ => { }, code => problem = code));
                if (LoadedBundles.OpenCached(name) is { } fetched) yield return StartRoutine(fetched);
                if (LoadedBundles.Contains(name)) break;
                cb?.Invoke(false, problem.ToString(CultureInfo.InvariantCulture));
                if (OnWebRequestError is null) yield break;
                yield return StartRoutine(OnWebRequestError(problem));
            }
        }
        isReady = true;
        cb?.Invoke(true, "");
    }

    // Adds the time to a web address, so that no proxy answers with an old copy.
    private static string WithTimestamp(string url) => url.StartsWith("file://", StringComparison.Ordinal)
        ? url : $"{url}{(url.Contains('?') ? '&' : '?')}t={DateTime.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}";
}

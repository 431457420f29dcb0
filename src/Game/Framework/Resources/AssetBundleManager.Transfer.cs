using System.Globalization;
using Rokkaku.Platform.Web;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Game.Framework.Resources;

public sealed partial class AssetBundleManager
{
    /// <summary>What is told, like a server's status, when this machine can't keep a bundle.</summary>
    public const long NoSpace = 507;

    private IEnumerator<Wait?> CoDownload(string[] names, OnDownloadProgressUpdate? update)
    {
        for (var fileIndex = 0; fileIndex < names.Length;)
        {
            var name = names[fileIndex];
            // Should the manifest get lost, the index knows the same.
            var crc = extraInfo.bundles.FirstOrDefault(b => b.name == name)?.crc ?? 0;
            yield return StartRoutine(CoReadManifest(name, found => crc = found));
            var isKnown = crc != 0 && Cache.IsNewest(name, ver, crc);
            if (isKnown && Bundles.Contains(name))
            {
                // What was noted of it is missing when a virus scanner held the preferences.
                World.Preferences.SetString(VERSION_KEY_PREFIX + name, TextOf(crc));
                update?.Invoke(1, fileIndex++, false, "");
                continue;
            }
            Unload(name);
            var (problem, at) = (-1L, fileIndex);
            if (!isKnown)
            {
                // A part of this routine: what is on its way ends with it.
                using var fetch = CoFetch(name, crc, 0, share => update?.Invoke(share, at, false, ""), code => problem = code);
                while (fetch.MoveNext()) yield return fetch.Current;
            }
            // An older copy must not pass for the new one.
            if (problem < 0 && Bundles.Open(name) is { } deciphering) yield return StartRoutine(deciphering);
            // A virus scanner holds it, also one that has just been written, and lets go in a moment.
            var isHeld = problem < 0 && !Bundles.Contains(name) && Cache.IsNewest(name, ver, crc);
            if (isHeld) yield return Wait.Seconds(0.1f);
            // A copy on this machine is open by now and counts, or it had gone bad: then it is thrown away and gets fetched.
            if (isKnown || isHeld) continue;
            if (Bundles.Contains(name)) fileIndex++;
            else if (OnWebRequestError is null) yield break;
            else yield return StartRoutine(OnWebRequestError(Math.Max(0, problem)));
        }
        WriteCachedNames();
        CalcDownloadSize();
        isReady = true;
        update?.Invoke(1, names.Length, true, "");
    }

    private IEnumerator<Wait?> CoReadManifest(string name, Action<uint> found)
    {
        using var request = new WebRequest(WithTime(baseURL + name + ".manifest")) { Timeout = WEBREQUEST_TIMEOUT_SECONDS };
        yield return request.Send();
        if (!request.HasFailed) found(ReadCrc(request.Text));
    }

    /// <summary>The number after "CRC: "; 0, which is checked against nothing, when there is none.</summary>
    internal static uint ReadCrc(string manifest)
    {
        const string mark = "CRC: ";
        var at = manifest.IndexOf(mark, StringComparison.Ordinal);
        if (at < 0) return 0;
        var line = manifest[(at + mark.Length)..].Split('\n')[0].Trim();
        return uint.TryParse(line, NumberStyles.None, CultureInfo.InvariantCulture, out var crc) ? crc : 0;
    }

    /// <summary>Fetches a bundle into the cache. Its checksum is noted only once it has arrived whole.</summary>
    private IEnumerator<Wait?> CoFetch(string name, uint crc, float timeout, Action<float> progress, Action<long> failed)
    {
        using var request = new WebRequest(WithTime(baseURL + name)) { Timeout = timeout }.Send();
        while (!request.IsDone)
        {
            progress(request.Progress);
            yield return null;
        }
        var bytes = request.Body;
        if (request.HasFailed || crc != 0 && BundleChecksum.Of(bytes) != crc)
        {
            failed(request.Status);
            yield break;
        }
        if (!Cache.Store(name, ver, crc, bytes))
        {
            failed(NoSpace);
            yield break;
        }
        if (crc == 0) yield break;
        World.Preferences.SetString(VERSION_KEY_PREFIX + name, TextOf(crc));
    }

    private IEnumerator<Wait?> CoLoad(string[] names, OnLoadComplete? cb)
    {
        foreach (var name in names.Where(n => !Bundles.Contains(n)))
        {
            if (Bundles.Open(name) is { } deciphering) yield return StartRoutine(deciphering);
            while (!Bundles.Contains(name))
            {
                var problem = 0L;
                yield return StartRoutine(CoFetch(name, 0, WEBREQUEST_TIMEOUT_SECONDS, _ => { }, code => problem = code));
                if (Bundles.Open(name) is { } fetched) yield return StartRoutine(fetched);
                if (Bundles.Contains(name)) break;
                cb?.Invoke(false, problem.ToString(CultureInfo.InvariantCulture));
                if (OnWebRequestError is null) yield break;
                yield return StartRoutine(OnWebRequestError(problem));
            }
        }
        isReady = true;
        cb?.Invoke(true, "");
    }

    // A proxy on the way must not answer with an old copy.
    private static string WithTime(string url) => url.StartsWith("file://", StringComparison.Ordinal)
        ? url : $"{url}{(url.Contains('?') ? '&' : '?')}t={DateTime.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}";
}

using System.Globalization;
using System.Text;
using Rokkaku.Game.Client.Storage;
using Rokkaku.Platform.Storage;
using Rokkaku.Platform.Web;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>Keeps the downloaded bundles of content up to date, and opens them.</summary>
public sealed partial class AssetBundleManager : EngineSingleton<AssetBundleManager>
{
    public const string PlatformFolderForAssetBundles = "Android";
    public const int WEBREQUEST_TIMEOUT_SECONDS = 60;
    private const string VERSION_KEY_PREFIX = "assetbundleversioncache_";
    private const string CACHEDNAMES_FILENAME = "CachedNames.dat";

    /// <summary>Bundles that the game opens when it starts, if this machine has them. It also opens those on its stored list of bundles.</summary>
    private static readonly string[] StartupBundleNames =
    [
        "materials", "fonts", "fonts_keep", "json_keep", "sounds_keep", "common_keep", "common_templates_keep", "titlescene_keep",
        "titlescene_templates_keep", "titlebg_templates", "downloadscene_keep", "downloadscene_templates_keep", "engine_templates_keep", "textures",
    ];

    private ExtraInfo extraInfo = new();
    private uint ver = 1;
    private bool initialized, baseLoadComplete, isReady;
    private string assetBundleUrl = "", baseURL = "";
    private BundleDiskCache? diskCache;
    private LoadedBundles? loadedBundles;
    private Routine? downloadRoutine;

    public delegate void OnLoadComplete(bool isSuccess, string error);

    public delegate void OnDownloadProgressUpdate(float progress, int fileIndex, bool isComplete, string error);

    public delegate IEnumerator<Wait?> DelegateWebRequestError(long responCode);

    private DelegateWebRequestError? OnWebRequestError { get; set; }

    /// <summary>Whether ResourceManager.LoadAsset also searches the downloaded bundles.</summary>
    public static bool IsReady => IsInstanced && Instance.isReady;

    /// <summary>Whether the request for the server's index of bundles is over.</summary>
    public static bool Initialized => IsInstanced && Instance.initialized;

    /// <summary>
    /// Whether this machine is making bundles: true from the first reported progress until all are ready. Only then is their index requested.
    /// </summary>
    public static bool AreBundlesBeingMade => World.Current.FindService<BackgroundBundleBuilder>() is { IsBuilding: true };

    public static bool BaseLoadComplete => IsInstanced && Instance.baseLoadComplete;

    public static string AssetBundleURL => Instance.assetBundleUrl;

    public static string AssetBundleDirectoryURL { get => Instance.baseURL; set => Instance.baseURL = value; }

    /// <summary>The number of bytes to be downloaded, as CalcDownloadSize has last counted them.</summary>
    public static long DownloadSize => Instance.extraInfo.dlsize;

    private BundleDiskCache DiskCache => diskCache ??= new BundleDiskCache(Path.Combine(World.DataFolder, "bundles"));

    private LoadedBundles LoadedBundles => loadedBundles ??= new LoadedBundles(DiskCache);

    public static void Initialize(DelegateWebRequestError cb) => Instance.OnWebRequestError = cb;

    public static void SetURL(string url, string subURL, uint version)
    {
        (Instance.assetBundleUrl, Instance.baseURL, Instance.ver) = (url, url + subURL, version);
        // After a return to the title, the server may have a new index of bundles. No download can start until the request for it is over.
        Instance.initialized = false;
        Instance.StartRoutine(Instance.CoRetryUntilSuccess(Instance.CoLoadBundleIndex));
    }

    public static void LoadFromCache() => Instance.StartRoutine(Instance.CoRetryUntilSuccess(Instance.CoOpenCachedBundles));

    public static string[] GetAllAssetBundleNames() => [.. Instance.LoadedBundles.Names.Union(Instance.extraInfo.bundles.Select(b => b.name))];

    public static long[] GetAllAssetBundleSize() => [.. Instance.extraInfo.bundles.Select(b => b.size)];

    public static long GetAssetBundleSize(string name) => Instance.extraInfo.bundles.FirstOrDefault(b => b.name == name)?.size ?? 0;

    public static long CalcDownloadSize()
    {
        var preferences = World.Current.Preferences;
        return Instance.extraInfo.dlsize = Instance.extraInfo.bundles
            .Where(b => preferences.GetString(VERSION_KEY_PREFIX + b.name) != FormatCrc(b.crc)).Sum(b => b.size);
    }

    public static Routine? DownloadAssetBundle(string[] names, OnDownloadProgressUpdate? update)
    {
        if (!Initialized) return null;
        // The last download may still be running, for example if the game has returned to the title meanwhile.
        Instance.downloadRoutine?.Stop();
        return Instance.downloadRoutine = Instance.StartRoutine(Instance.CoDownload(names, update));
    }

    public static void LoadAssetBundle(string[] names, OnLoadComplete? cb)
    {
        if (Initialized) Instance.StartRoutine(Instance.CoLoad(names, cb));
    }

    public static string[] GetLoadedAssetBundleNames() => Instance.LoadedBundles.Names;

    public static bool Contains(string bundleName) => Instance.LoadedBundles.Contains(bundleName);

    public static bool Contains(string bundleName, string assetName) => Instance.LoadedBundles.Contains(bundleName, assetName);

    /// <summary>Returns the name of a loaded bundle that has the asset, or an empty text if there is none.</summary>
    public static string GetBundleNameWithAsset(string assetName) =>
        Instance.LoadedBundles.Names.FirstOrDefault(name => Contains(name, assetName)) ?? "";

    public static void Unload()
    {
        foreach (var name in GetLoadedAssetBundleNames()) Unload(name);
        Instance.isReady = false;
    }

    public static void Unload(string bundleName) => Instance.LoadedBundles.Unload(bundleName);

    /// <summary>
    /// Unloads a bundle that has the asset. Returns its name, so that the caller can load it again, or an empty text if there is none.
    /// </summary>
    public static string UnloadBundleWithAssetAndReload(string assetName)
    {
        var name = GetBundleNameWithAsset(assetName[(assetName.LastIndexOf('/') + 1)..]);
        Unload(name);
        return name;
    }

    /// <summary>Unloads all bundles and deletes them from the disk. The callback gets false if they can't be deleted.</summary>
    public static IEnumerator<Wait?> CoClearCache(Action<bool>? cb)
    {
        Unload();
        var isCleared = Instance.DiskCache.Clear();
        if (isCleared)
        {
            World.Current.Preferences.DeleteByPrefix(VERSION_KEY_PREFIX);
            CalcDownloadSize();
        }
        cb?.Invoke(isCleared);
        yield break;
    }

    public static void ClearCache() => Instance.StartRoutine(CoClearCache(null));

    private static string FormatCrc(uint crc) => crc.ToString(CultureInfo.InvariantCulture);

    /// <summary>Whether a name is safe as a file name: it can't lead to another folder.</summary>
    private static bool IsSafeFileName(string name) => name.Length > 0 && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    private IEnumerator<Wait?> CoLoadBundleIndex()
    {
        if (World.FindService<BackgroundBundleBuilder>() is { } making) yield return Wait.Until(() => making.IsDone);
        var status = 0L;
        while (true)
        {
            yield return StartRoutine(CoFetchIndex(code => status = code));
            // Requests the index again only if no bundle is listed or open, as the game can't go on without content.
            if (extraInfo.bundles.Length + LoadedBundles.Names.Length > 0 || OnWebRequestError is null) break;
            yield return StartRoutine(OnWebRequestError(status));
        }
        initialized = true;
    }

    private IEnumerator<Wait?> CoFetchIndex(Action<long> answered)
    {
        using var request = new WebRequest(baseURL + PlatformFolderForAssetBundles + ".json") { Timeout = WEBREQUEST_TIMEOUT_SECONDS };
        yield return request.Send();
        answered(request.Status);
        if (request.HasFailed || TryReadIndex(request.ReplyBody) is not { } index) yield break;
        index.bundles = [.. index.bundles.Where(b => IsSafeFileName(b.name))];
        extraInfo = index;
        DeleteUnlistedBundles();
        CalcDownloadSize();
    }

    /// <summary>Deletes loaded bundles that the server no longer offers. Otherwise each download would request them in vain.</summary>
    private void DeleteUnlistedBundles()
    {
        foreach (var name in LoadedBundles.Names.Except(extraInfo.bundles.Select(b => b.name)))
        {
            Unload(name);
            DiskCache.Delete(name);
            World.Preferences.Delete(VERSION_KEY_PREFIX + name);
        }
    }

    private static ExtraInfo? TryReadIndex(byte[] json)
    {
        try
        {
            return RecordSerializer.Read<ExtraInfo>(json);
        }
        catch (JsonProblemException broken)
        {
            World.Current.Log($"The index of the bundles is unreadable: {broken.Message}");
            return null;
        }
    }

    private IEnumerator<Wait?> CoOpenCachedBundles()
    {
        foreach (var name in StartupBundleNames.Union(ReadCachedNames()))
        {
            if (LoadedBundles.Contains(name) || !IsSafeFileName(name)) continue;
            if (DiskCache.FindFiles(name).LastOrDefault() is null) World.Preferences.Delete(VERSION_KEY_PREFIX + name);
            else if (LoadedBundles.OpenCached(name) is { } deciphering) yield return StartRoutine(deciphering);
            if (Utils.CheckCoroutineReturnTiming(0.02f)) yield return null;
        }
        isReady = baseLoadComplete = true;
    }

    private string[] ReadCachedNames()
    {
        try
        {
            var stored = RetryingFile.ReadBytesOrNull(Path.Combine(World.DataFolder, CACHEDNAMES_FILENAME)) ?? [];
            return AppSettingsFiles.Cipher.Decrypt(Encoding.UTF8.GetString(stored).Trim()).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException
            or FormatException or System.Security.Cryptography.CryptographicException)
        {
            return [];
        }
    }

    private void WriteCachedNames()
    {
        try
        {
            File.WriteAllText(
                Path.Combine(World.DataFolder, CACHEDNAMES_FILENAME),
                AppSettingsFiles.Cipher.Encrypt(string.Concat(GetAllAssetBundleNames().Select(n => n + "\n"))) + "\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            World.Log($"The list of bundles could not be saved: {failure.Message}");
        }
    }

    public sealed class ExtraInfo
    {
        public Bundle[] bundles = [];
        public long dlsize;

        public sealed class Bundle
        {
            public string name = "";
            public long size;
            public uint crc;
        }
    }
}

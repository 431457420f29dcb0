using System.Text.Json;
using System.Xml;

namespace Rokkaku.Platform.Assets;

/// <summary>
/// Loads assets by name and keeps them. Searches the downloaded sources first, then the built-in ones, each in the order in which they were added.
/// The first source that has the name wins, even if its asset is of another type than the caller wants.
/// </summary>
public sealed class AssetStore
{
    private readonly List<AssetSource> sources = [];
    private readonly Dictionary<string, StoredAsset> downloaded = [], builtIn = [];
    private readonly HashSet<string> loggedMissingAssets = [];
    private readonly Dictionary<string, Func<AssetFile, IAsset>> readersByExtension = [];

    /// <summary>Raised at the end of <see cref="ReleaseUnused"/>, so that other caches can free what they don't use, too.</summary>
    public event Action? ReleasedUnused;

    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    public IReadOnlyList<AssetSource> Sources => sources;

    /// <summary>Sets how files with an ending like ".png" become assets.</summary>
    public void RegisterReader(string extension, Func<AssetFile, IAsset> reader) => readersByExtension[extension] = reader;

    /// <summary>Adds a source. Its files are read only when they are needed.</summary>
    /// <param name="isFromDownload">Whether the source was downloaded. Downloaded sources are searched before the built-in ones.</param>
    public void AddSource(AssetSource source, bool isFromDownload = false)
    {
        sources.Add(source);
        source.IsFromDownload = isFromDownload;
        var entries = isFromDownload ? downloaded : builtIn;
        foreach (var file in source.Files)
            if (readersByExtension.ContainsKey(file.Extension)) entries.TryAdd(file.AssetName, new StoredAsset(file));
    }

    /// <summary>Removes a source, and drops all loaded assets. Names that it shared with another source now lead to the other one's assets.</summary>
    public void RemoveSource(AssetSource source)
    {
        if (!sources.Remove(source)) return;
        UnloadAll();
        var rest = sources.ToArray();
        sources.Clear();
        downloaded.Clear();
        builtIn.Clear();
        foreach (var left in rest) AddSource(left, left.IsFromDownload);
    }

    public bool Has(string name) => downloaded.ContainsKey(ShortName(name)) || builtIn.ContainsKey(ShortName(name));

    /// <summary>Returns the asset with this name, or null if it is missing or of another type, which is logged once.</summary>
    public T? Load<T>(string name) where T : class, IAsset => Load(typeof(T), name) as T;

    public IAsset? Load(Type type, string name)
    {
        var found = Find(name);
        if (type.IsInstanceOfType(found)) return found;
        if (loggedMissingAssets.Add(type.Name + " " + name))
            Log($"{type.Name} \"{name}\" {(found is null ? "is missing" : $"is a {found.GetType().Name}")}");
        return null;
    }

    /// <summary>Returns the asset with this name, or null. Use it for assets that may well be missing, as that isn't logged.</summary>
    public T? TryLoad<T>(string name, bool builtInOnly = false) where T : class, IAsset => Find(name, builtInOnly) as T;

    /// <summary>Drops all loaded assets. They are read from their files again when they are next loaded.</summary>
    public void UnloadAll()
    {
        foreach (var entry in downloaded.Values.Concat(builtIn.Values))
        {
            entry.Asset?.Release();
            entry.IsRead = false;
            entry.Asset = null;
        }
    }

    /// <summary>
    /// Frees the graphics memory of assets that were neither drawn nor preloaded since the last call. Call it when a page is left (for a scene,
    /// the world does that), and once more when the next one is complete, to free what only the old one showed.
    /// </summary>
    public void ReleaseUnused()
    {
        foreach (var entry in downloaded.Values.Concat(builtIn.Values)) entry.Asset?.ReleaseIfUnused();
        ReleasedUnused?.Invoke();
    }

    private IAsset? Find(string name, bool builtInOnly = false)
    {
        StoredAsset? entry = null;
        var known = !builtInOnly && downloaded.TryGetValue(ShortName(name), out entry) || builtIn.TryGetValue(ShortName(name), out entry);
        if (!known || entry is null) return null;
        if (!entry.IsRead)
        {
            entry.IsRead = true;
            try
            {
                entry.Asset = ParseAssetFile(entry.File);
            }
            catch
            {
                // The next call reads the asset once more. If that throws, too, the asset counts as missing.
                (entry.IsRead, entry.HasThrown) = (entry.HasThrown, true);
                throw;
            }
        }
        return entry.Asset;
    }

    private IAsset? ParseAssetFile(AssetFile file)
    {
        try
        {
            return readersByExtension[file.Extension](file);
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or FormatException or XmlException or JsonException)
        {
            Log($"{file.Path}: {failure.Message}");
            return null;
        }
    }

    // The name may have a folder in front: "Room_Materials/wall" is the asset "wall".
    private static string ShortName(string name) => name[(name.LastIndexOf('/') + 1)..];

    private sealed class StoredAsset(AssetFile file)
    {
        public AssetFile File { get; } = file;

        public IAsset? Asset { get; set; }

        public bool IsRead { get; set; }

        public bool HasThrown { get; set; }
    }
}

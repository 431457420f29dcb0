namespace Rokkaku.Platform.Assets;

/// <summary>
/// Finds assets by name: in the downloaded sources first, then in those that are built in, each in the order in which
/// they were added. The first source that has a name wins, even if it holds another kind of thing.
/// </summary>
public sealed class AssetStore
{
    private readonly List<AssetSource> sources = [];
    private readonly Dictionary<string, Entry> downloaded = [], builtIn = [];
    private readonly HashSet<string> missed = [];
    private readonly Dictionary<string, Func<AssetFile, IAsset>> readers = [];

    /// <summary>Now is the time to free what else nobody uses.</summary>
    public event Action? ReleasedUnused;

    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    public IReadOnlyList<AssetSource> Sources => sources;

    /// <summary>How files with this ending (".png") become assets.</summary>
    public void Reads(string kind, Func<AssetFile, IAsset> reader) => readers[kind] = reader;

    /// <summary>Adds a source; its files are read when they are first asked for.</summary>
    /// <param name="isFirst">A download, which is asked before all that is built in.</param>
    public void Add(AssetSource source, bool isFirst = false)
    {
        sources.Add(source);
        source.IsFirst = isFirst;
        var entries = isFirst ? downloaded : builtIn;
        foreach (var file in source.Files)
            if (readers.ContainsKey(file.Kind)) entries.TryAdd(file.Name, new Entry(file));
    }

    /// <summary>Forgets a source with its assets; names that another source has too are found there again.</summary>
    public void Remove(AssetSource source)
    {
        if (!sources.Remove(source)) return;
        Unload();
        var rest = sources.ToArray();
        sources.Clear();
        downloaded.Clear();
        builtIn.Clear();
        foreach (var left in rest) Add(left, left.IsFirst);
    }

    public bool Has(string name) => downloaded.ContainsKey(ShortName(name)) || builtIn.ContainsKey(ShortName(name));

    /// <summary>The asset of that name, or null (logged once) when it is missing or of another kind.</summary>
    public T? Load<T>(string name) where T : class, IAsset => Load(typeof(T), name) as T;

    public IAsset? Load(Type type, string name)
    {
        var found = Find(name);
        if (type.IsInstanceOfType(found)) return found;
        if (missed.Add(type.Name + " " + name)) Log($"{type.Name} \"{name}\" {(found is null ? "is missing" : $"is a {found.GetType().Name}")}");
        return null;
    }

    /// <summary>Like Load, for names that may well be missing.</summary>
    public T? TryLoad<T>(string name, bool builtInOnly = false) where T : class, IAsset => Find(name, builtInOnly) as T;

    /// <summary>Drops what was read from files, to be read again when asked for.</summary>
    public void Unload()
    {
        foreach (var entry in downloaded.Values.Concat(builtIn.Values))
        {
            entry.Asset?.Release();
            entry.IsRead = false;
            entry.Asset = null;
        }
    }

    /// <summary>
    /// Frees the graphics memory of what nobody has drawn since the last call. Whoever draws it again takes it up again: so call it
    /// when a scene or page is left, and once more when the next one stands.
    /// </summary>
    public void ReleaseUnused()
    {
        foreach (var entry in downloaded.Values.Concat(builtIn.Values)) entry.Asset?.ReleaseUnused();
        ReleasedUnused?.Invoke();
    }

    private IAsset? Find(string name, bool builtInOnly = false)
    {
        Entry? entry = null;
        var known = !builtInOnly && downloaded.TryGetValue(ShortName(name), out entry) || builtIn.TryGetValue(ShortName(name), out entry);
        if (!known || entry is null) return null;
        if (!entry.IsRead)
        {
            entry.IsRead = true;
            entry.Asset = Read(entry.File);
        }
        return entry.Asset;
    }

    private IAsset? Read(AssetFile file)
    {
        try
        {
            return readers[file.Kind](file);
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or FormatException or System.Xml.XmlException)
        {
            Log($"{file.Path}: {failure.Message}");
            return null;
        }
    }

    // Code asks for "Room_Materials/wall" as well as for "wall".
    private static string ShortName(string name) => name[(name.LastIndexOf('/') + 1)..];

    private sealed class Entry(AssetFile file)
    {
        public AssetFile File { get; } = file;

        public IAsset? Asset { get; set; }

        public bool IsRead { get; set; }
    }
}

using System.Globalization;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>The downloaded bundles on this machine, each named "name.version.crc".</summary>
public sealed class BundleCache(string folder)
{
    public IEnumerable<string> Find(string name) => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, name + ".*").Where(f => Path.GetFileName(f).Split('.') is { Length: 3 } parts && parts[0] == name).Order(StringComparer.Ordinal)
        : [];

    public string? Find(string name, uint version, uint crc) => File.Exists(PathOf(name, version, crc)) ? PathOf(name, version, crc) : null;

    /// <summary>Keeps a bundle; whoever reads the folder meets it whole or not at all.</summary>
    public string Store(string name, uint version, uint crc, byte[] bytes)
    {
        Directory.CreateDirectory(folder);
        var path = PathOf(name, version, crc);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
        return path;
    }

    public void Delete(string name)
    {
        foreach (var file in Find(name).ToArray()) File.Delete(file);
    }

    public bool Clear()
    {
        try
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private string PathOf(string name, uint version, uint crc) =>
        Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{name}.{version}.{crc}"));
}

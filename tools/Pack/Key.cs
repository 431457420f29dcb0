using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack;

/// <summary>Computes keys for packed files. A file is made again when its key has changed.</summary>
internal static class Key
{
    private const int Length = 32;

    /// <summary>Raise this number when the format of a packed file changes, or when the same vectors are drawn differently.</summary>
    private const int FormatVersion = 4;

    public static string Of(params IEnumerable<object> causes) => Of(Encoding.UTF8.GetBytes(string.Join('\n', causes.Prepend(FormatVersion))));

    public static string Of(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes))[..Length];

    /// <summary>Returns a key for the contents of all files in a folder and below it.</summary>
    public static string OfFolder(string folder) =>
        Of(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => Of(RetryingFile.ReadBytes(file))));

    /// <summary>Returns a key for the code of a library.</summary>
    public static string OfCode(Assembly assembly) => assembly.ManifestModule.ModuleVersionId.ToString("N");
}

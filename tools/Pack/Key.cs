using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Rokkaku.Pack;

/// <summary>Tells whether anything has changed that a packed file is made from.</summary>
internal static class Key
{
    private const int Length = 32;

    /// <summary>Raise it when the files that the game loads change their form, or when the same vectors give other pictures.</summary>
    private const int Form = 4;

    public static string Of(params IEnumerable<object> causes) => Of(Encoding.UTF8.GetBytes(string.Join('\n', causes.Prepend(Form))));

    public static string Of(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes))[..Length];

    /// <summary>All files of a folder.</summary>
    public static string OfFolder(string folder) =>
        Of(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => Of(File.ReadAllBytes(file))));

    /// <summary>The code that draws or plays.</summary>
    public static string OfCode(Assembly assembly) => assembly.ManifestModule.ModuleVersionId.ToString("N");
}

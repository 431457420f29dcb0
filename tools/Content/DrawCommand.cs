using Rokkaku.Art;

namespace Rokkaku.Content;

/// <summary>Lists the drawings of the art kit, and writes one of them into a file.</summary>
internal static class DrawCommand
{
    public static int List()
    {
        foreach (var name in Catalogue.Names) Console.WriteLine(name);
        return 0;
    }

    public static int Run(string name, string file)
    {
        if (Catalogue.Find(name) is not { } picture)
        {
            Console.Error.WriteLine($"there is no drawing '{name}'; `draw list` lists all names");
            return 1;
        }
        File.WriteAllBytes(file, file.EndsWith(".ico", StringComparison.Ordinal) ? Icon(picture) : picture.Png());
        var field = picture.Shown ?? (0, 0, picture.Width, picture.Height);
        Console.WriteLine($"{field.Width} x {field.Height} units from {field.Left}, {field.Top}");
        return 0;
    }

    /// <summary>Returns an icon for a Windows program: a header, then a PNG 256 pixels wide.</summary>
    private static byte[] Icon(Picture picture)
    {
        var png = SvgRenderer.Png(picture.Svg, 256 / picture.Width);
        return [0, 0, 1, 0, 1, 0, 0, 0, 0, 0, 1, 0, 32, 0, .. BitConverter.GetBytes(png.Length), 22, 0, 0, 0, .. png];
    }
}

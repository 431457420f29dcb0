using Rokkaku.Art;

namespace Rokkaku.Content;

/// <summary>Writes any picture of the catalogue into a file.</summary>
internal static class DrawCommand
{
    public static int Run(string name, string file)
    {
        if (Catalogue.Find(name) is not { } picture)
        {
            Console.Error.WriteLine($"nothing is called '{name}'. There are: {string.Join(' ', Catalogue.Names)}");
            return 1;
        }
        File.WriteAllBytes(file, picture.Png());
        return 0;
    }
}

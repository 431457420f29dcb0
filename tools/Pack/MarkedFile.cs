using System.Text;
using Rokkaku.Pack.Lists;

namespace Rokkaku.Pack;

/// <summary>A text file whose name carries marks, like "{who}_blow.xml", stands for many.</summary>
public static class MarkedFile
{
    /// <summary>The files of a folder of the content as the pack step hands them on.</summary>
    public static AssetSource ReadFolder(string content, string folder)
    {
        var marks = new Marks(content);
        return new(Path.GetFileName(folder), AssetSource.FromFolder(folder).Files.SelectMany(file => file.Path.Contains('{')
            ? marks.Expand(file.Path, File.ReadAllText(file.Path))
                .Select(static one => new AssetFile(one.Name, () => Encoding.UTF8.GetBytes(one.Text)))
            : [file]));
    }
}

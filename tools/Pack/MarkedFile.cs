using System.Text;
using Rokkaku.Pack.Lists;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack;

/// <summary>Reads folders with text files that stand for many: "{who}_blow.xml" gives one file for each character.</summary>
public static class MarkedFile
{
    /// <summary>Returns the files of a content folder. Those with marks in their names are filled in, as the pack step does it.</summary>
    public static AssetSource ReadFolder(string content, string folder)
    {
        var marks = new Marks(content);
        return new(Path.GetFileName(folder), AssetSource.FromFolder(folder).Files.SelectMany(file => file.Path.Contains('{')
            ? marks.Expand(file.Path, RetryingFile.ReadText(file.Path))
                .Select(static one => new AssetFile(one.Name, () => Encoding.UTF8.GetBytes(one.Text)))
            : [file]));
    }
}

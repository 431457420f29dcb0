using Rokkaku.Art;
using Rokkaku.Sound.Cues;

namespace Rokkaku.Content;

/// <summary>Writes any sound, or what a cue of the game plays, into a file.</summary>
internal static class SoundCommand
{
    public static int Run(string name, string file)
    {
        if (CueSheetMaker.Load(ContentFolder.PathOf("sound")).Render(name) is { } sound)
        {
            sound.Save(file);
            return 0;
        }
        Console.Error.WriteLine($"there is no sound '{name}'; the names are in content/sound");
        return 1;
    }
}

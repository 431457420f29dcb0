using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

/// <summary>Holds cue sheets in the order in which they were added. Some may still be loading, or couldn't be read.</summary>
public sealed class LoadedCueSheets : Component
{
    private readonly List<CueSheet> sheets = [];

    public IReadOnlyList<CueSheet> Sheets => sheets;

    public void Add(CueSheet sheet) => sheets.Add(sheet);

    public void Remove(string name) => sheets.RemoveAll(s => s.Name == name);

    public CueSheet? Find(string name) => sheets.Find(s => s.Name == name);
}

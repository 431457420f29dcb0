using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A cache of pictures of units. When it is full, a new unit replaces the one that was added first.</summary>
public sealed class SpriteCache(int max)
{
    private readonly SpriteInfo[] spr_info = [.. Enumerable.Range(0, Math.Max(max, 1)).Select(_ => new SpriteInfo())];
    private int cur;

    public SpriteInfo? Find(ulong unit_id) => Array.Find(spr_info, s => s.unit_id == unit_id);

    public SpriteInfo Add(ulong unit_id, Sprite? sprite)
    {
        var entry = Find(unit_id);
        if (entry is null)
        {
            entry = spr_info[cur];
            cur = (cur + 1) % spr_info.Length;
        }
        entry.Set(unit_id, sprite);
        return entry;
    }

    public sealed class SpriteInfo
    {
        public ulong unit_id;
        public Sprite? sprite;

        public void Set(ulong unit, Sprite? picture) => (unit_id, sprite) = (unit, picture);
    }
}

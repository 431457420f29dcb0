namespace Rokkaku.Platform.Ui;

/// <summary>The active canvases with their own place in the drawing order, the frontmost last. Used by drawing, touches and the back key.</summary>
internal sealed class SortedCanvases
{
    private readonly World world;
    private readonly List<Canvas> canvases = [];
    private readonly List<(bool IsOverlay, int Order, float Nearness, int Place)> keys = [];
    private int knownTreeVersion = -1;

    private SortedCanvases(World world) => this.world = world;

    /// <summary>The canvases, sorted at each access: they can move and change their order without a change of the tree.</summary>
    public List<Canvas> Canvases
    {
        get
        {
            if (knownTreeVersion != world.TreeVersion) CollectCanvases();
            for (var i = 0; i < canvases.Count; i++) keys[i] = KeyOf(canvases[i], keys[i].Place);
            for (var i = 1; i < canvases.Count; i++)
                for (var at = i; at > 0 && keys[at].CompareTo(keys[at - 1]) < 0; at--)
                {
                    (keys[at], keys[at - 1]) = (keys[at - 1], keys[at]);
                    (canvases[at], canvases[at - 1]) = (canvases[at - 1], canvases[at]);
                }
            return canvases;
        }
    }

    public static SortedCanvases ForWorld(World world) => world.GetOrCreateService(static w => new SortedCanvases(w));

    private static (bool, int, float, int) KeyOf(Canvas canvas, int place) =>
        (canvas.RootCanvas.Camera is null, canvas.EffectiveOrder, -canvas.Node.WorldPosition.Z, place);

    private void CollectCanvases()
    {
        canvases.Clear();
        keys.Clear();
        world.FindComponentsInto(canvases);
        canvases.RemoveAll(static c => !c.IsOn || !c.IsRoot && !c.OverridesSorting);
        for (var i = 0; i < canvases.Count; i++) keys.Add((false, 0, 0, i));
        knownTreeVersion = world.TreeVersion;
    }
}

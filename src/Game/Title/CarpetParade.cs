using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Title;

/// <summary>The troupe that rolls out the carpet: it walks as long as data come, and stands when they don't.</summary>
public sealed class CarpetParade : Component
{
    private const float Patience = 0.6f, Haste = 4;

    public DownloadWindow? Window;

    /// <summary>What moves along the carpet, and what turns as it goes.</summary>
    public Node? Troupe, Roll;

    /// <summary>How far the troupe has to go.</summary>
    public float Way = 520;

    private FigureView[] people = [];
    private float shown, resting = Patience, start;
    private bool walks;

    protected override void Started()
    {
        people = [.. Troupe?.GetAllInChildren<FigureView>() ?? []];
        start = Troupe?.LocalPosition.X ?? 0;
    }

    protected override void Update()
    {
        if (Window is null || Troupe is null) return;
        var step = (Window.Progress - shown) * Math.Min(1, World.DeltaTime * Haste);
        shown += step;
        Troupe.LocalPosition = Troupe.LocalPosition with { X = start + Way * shown };
        Roll?.LocalAngles = Roll.LocalAngles with { Z = -shown * 1800 };
        resting = MathF.Abs(step) > 0.00002f ? 0 : resting + World.DeltaTime;
        if (walks == resting < Patience) return;
        walks = !walks;
        foreach (var person in people) person.Play(walks ? "walk" : "wait");
    }
}

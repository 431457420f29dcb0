using Rokkaku.Game.Home;

namespace Rokkaku.Walk.Tests;

/// <summary>A page that throws in its constructor or in one of its hooks.</summary>
public sealed class FailingPage : PageBase
{
    public static readonly string[] Hooks =
    [
        Making, nameof(Created), nameof(Enabled), nameof(Started), nameof(Update),
        nameof(LateUpdate), nameof(Disabled), nameof(Leave), nameof(Destroyed),
    ];

    private const string Making = "making";

    public FailingPage() => Reach(Making);

    public static string Fault { get; set; } = "";

    public override void Leave() => Reach(nameof(Leave));

    protected override void Created()
    {
        // A page that is discarded isn't asked to leave.
        DiscardCache = Fault != nameof(Leave);
        Reach(nameof(Created));
    }

    protected override void Enabled() => Reach(nameof(Enabled));

    protected override void Started() => Reach(nameof(Started));

    protected override void Update() => Reach(nameof(Update));

    protected override void LateUpdate() => Reach(nameof(LateUpdate));

    protected override void Disabled() => Reach(nameof(Disabled));

    protected override void Destroyed() => Reach(nameof(Destroyed));

    private static void Reach(string hook)
    {
        if (hook == Fault) throw new InvalidOperationException(hook);
    }
}

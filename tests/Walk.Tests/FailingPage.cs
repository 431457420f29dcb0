/*
 * Throws from one chosen point in a page's life: the constructor and the hooks pass their names to
 * Reach, which compares them with Fault. As Fault is static and the constructor already reads it,
 * it must be set before the page is made, and it holds for later pages until changed.
 */
using Rokkaku.Game.Home;

namespace Rokkaku.Walk.Tests;

/// <summary>A page that throws in its constructor or in one of its hooks.</summary>
public sealed class FailingPage : PageBase
{
    /// <summary>
    /// The values of Fault that make a page throw. A new hook needs an entry here and a call to
    /// Reach.
    /// </summary>
    public static readonly string[] Hooks =
    [
        Making, nameof(OnCreated), nameof(OnEnabled), nameof(OnStarted), nameof(Update),
        nameof(LateUpdate), nameof(OnDisabled), nameof(Leave), nameof(OnDestroyed),
    ];

    private const string Making = "making";

    public FailingPage() => Reach(Making);

    public static string Fault { get; set; } = "";

    public override void Leave() => Reach(nameof(Leave));

    /// <summary>
    /// With Fault at "Leave", DiscardCache becomes false; with "Update", true. It is set before
    /// Reach, which may throw.
    /// </summary>
    protected override void OnCreated()
    {
        // A page that is discarded isn't asked to leave.
        DiscardCache = Fault != nameof(Leave);
        Reach(nameof(OnCreated));
    }

    protected override void OnEnabled() => Reach(nameof(OnEnabled));

    protected override void OnStarted() => Reach(nameof(OnStarted));

    protected override void Update() => Reach(nameof(Update));

    protected override void LateUpdate() => Reach(nameof(LateUpdate));

    protected override void OnDisabled() => Reach(nameof(OnDisabled));

    protected override void OnDestroyed() => Reach(nameof(OnDestroyed));

    private static void Reach(string hook)
    {
        if (hook == Fault) throw new InvalidOperationException(hook);
    }
}

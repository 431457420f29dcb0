namespace Rokkaku.Platform.Tests.Windowing;

/// <summary>A test that opens a real window; skipped, with the reason, where none can open.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute() => Skip = VirtualScreen.Problem;
}

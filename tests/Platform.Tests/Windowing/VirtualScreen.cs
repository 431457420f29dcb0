using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Tests.Windowing;

/// <summary>A virtual screen for tests that open a real window, so that they disturb nobody. Without Xvfb they use the real screen.</summary>
public static partial class VirtualScreen
{
    /// <summary>The collection of test classes that open windows. Its tests run one after the other.</summary>
    public const string OneByOne = "windows";

    private static readonly Lazy<string?> Started = new(Start);

    /// <summary>The reason why no window can open here, or null.</summary>
    public static string? Problem => Started.Value;

    private static string? Start()
    {
        if (!OperatingSystem.IsLinux()) return null;
        if (FindServer() is not { } server)
        {
            return Environment.GetEnvironmentVariable("DISPLAY") is null
                ? "No window can open: there is no screen, and Xvfb is not installed."
                : null;
        }
        // Without -noreset Xvfb restarts after each closed window, and the next window may not find it.
        var process = Process.Start(new ProcessStartInfo(server, "-displayfd 1 -screen 0 1280x1200x24 -nolisten tcp -noreset")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => process.Kill();
        if (process.StandardOutput.ReadLine() is not { Length: > 0 } display) return "No window can open: Xvfb doesn't start.";
        Set("DISPLAY", ":" + display);
        Set("SDL_VIDEO_DRIVER", "x11");
        return null;
    }

    // The window library reads the environment of the process, of which .NET only has a copy. Programs that are started from here get that copy.
    private static void Set(string name, string value)
    {
        SetVariable(name, value, 1);
        Environment.SetEnvironmentVariable(name, value);
    }

    private static string? FindServer() =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').Select(folder => Path.Combine(folder, "Xvfb")).FirstOrDefault(File.Exists);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}

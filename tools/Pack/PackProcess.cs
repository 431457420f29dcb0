using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rokkaku.Pack;

/// <summary>
/// Runs the pack step in a process of its own: drawing everything takes much memory, which is free again when that process ends. The caller
/// has to make what the process leaves undone.
/// </summary>
internal static class PackProcess
{
    /// <exception cref="IOException">The process couldn't read or write its files, so the caller couldn't either.</exception>
    public static void Pack(string content, string cache, PackStep step, Action<float>? progress)
    {
        try
        {
            var order = new ProcessStartInfo(Runtime(), [typeof(PackProcess).Assembly.Location, content, cache, step.ToString()])
            { RedirectStandardInput = true, RedirectStandardOutput = true, CreateNoWindow = true };
            using var process = Process.Start(order)!;
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (!float.TryParse(line, CultureInfo.InvariantCulture, out var done)) throw new IOException(line);
                progress?.Invoke(done);
            }
            process.WaitForExit();
        }
        catch (System.ComponentModel.Win32Exception)
        {
            // The program "dotnet" isn't where it is expected: the caller packs everything itself.
        }
    }

    public static void ReportProgress(float done) => Console.WriteLine(done.ToString(CultureInfo.InvariantCulture));

    /// <summary>Returns the path of the program "dotnet", three folders above the runtime's libraries.</summary>
    private static string Runtime() => Path.GetFullPath(
        Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../..", OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));
}

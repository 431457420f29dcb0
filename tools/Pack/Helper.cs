using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rokkaku.Pack;

/// <summary>
/// Packs in a process of its own: drawing everything takes all cores and a gigabyte, and nothing of that is to stay with
/// the game. Whatever it leaves undone is left to the caller.
/// </summary>
internal static class Helper
{
    /// <exception cref="IOException">What it made can't be kept: the caller would try in vain.</exception>
    public static void Pack(string content, string cache, PackStep step, Action<float>? progress)
    {
        try
        {
            var order = new ProcessStartInfo(Runtime(), [typeof(Helper).Assembly.Location, content, cache, step.ToString()])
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
            // No such program here.
        }
    }

    public static void Say(float done) => Console.WriteLine(done.ToString(CultureInfo.InvariantCulture));

    /// <summary>The program that runs the libraries of the runtime, three folders above these.</summary>
    private static string Runtime() => Path.GetFullPath(
        Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../..", OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));
}

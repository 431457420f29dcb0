/*
 * Starts the server program as a child process on the given data folder and reads its address from
 * the first line it prints. Connect makes clients for that address, and Kill ends the process
 * abruptly.
 */
using System.Diagnostics;
using Rokkaku.Rules.Ciphers;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>The server in a process of its own, which can be killed.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    public ServerProcess(string data)
    {
        var program = typeof(GameServerHost).Assembly.Location;
        // Port 0 lets the system choose a free port, so the address is known only from the output.
        process = Process.Start(new ProcessStartInfo("dotnet", [program, "--port", "0", "--data", data]) { RedirectStandardOutput = true })!;
        // ReadLine waits for the first line, and gives null if the output ends without one.
        Address = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server has not started.");
    }

    public static CipherSettings Ciphers { get; } =
        CipherSettings.Parse(File.ReadAllText(Path.Combine(Folders.FindContentFolder(), CipherSettings.RelativeFilePath)));

    public string Address { get; }

    public TestClient Connect(string install) => new(() => Address, Ciphers, install);

    public void Kill()
    {
        process.Kill();
        // Kill only asks for the end, so wait until the process is gone.
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        process.Dispose();
    }
}

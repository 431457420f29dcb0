using System.Runtime.InteropServices;
using Rokkaku.GameServer;
using Rokkaku.Rules.Wire;

var arguments = new Dictionary<string, string>();
for (var i = 0; i + 1 < args.Length; i += 2)
    arguments[args[i]] = args[i + 1];

if (args.Length % 2 != 0 || arguments.Keys.Any(name => name is not ("--port" or "--data" or "--packed" or "--certificate"))
    || !ushort.TryParse(arguments.GetValueOrDefault("--port", "8080"), out var port))
{
    Console.Error.WriteLine("Usage: [--port N] [--data FOLDER] [--packed FOLDER] [--certificate FILE]");
    return 2;
}

// What the pack step has made of bundles and pictures.
var packed = arguments.GetValueOrDefault("--packed");
using var end = new ManualResetEventSlim();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
try
{
    using var host = GameServerHost.Start(new GameServerOptions
    {
        Port = port,
        DataFolder = arguments.GetValueOrDefault("--data") ?? Folders.DefaultData,
        ContentFolder = Folders.FindContent(),
        BundleFolder = packed is null ? null : Path.Combine(packed, PackedNames.Bundles),
        PagePictures = packed is null ? null : Path.Combine(packed, PackedNames.PagePictures),
        CertificateFile = arguments.GetValueOrDefault("--certificate"),
        Log = Console.Error.WriteLine,
    });
    Console.WriteLine(host.Address);
    if (packed is null) Console.Error.WriteLine("No bundles to hand out: give --packed the folder that `dotnet run --project tools/Content -- pack` names.");
    end.Wait();
    return 0;
}
catch (Exception failure) when (failure is IOException or System.Security.Cryptography.CryptographicException)
{
    Console.Error.WriteLine($"The game server can't run: {failure.Message}");
    return 1;
}

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.Set();
}

using System.Net.Sockets;
using System.Runtime.InteropServices;
using Rokkaku.GameServer;

var arguments = new Dictionary<string, string>();
for (var i = 0; i + 1 < args.Length; i += 2) arguments[args[i]] = args[i + 1];

if (args.Length % 2 != 0 || arguments.ContainsValue("")
    || arguments.Keys.Any(name => name is not ("--port" or "--data" or "--packed" or "--certificate"))
    || !ushort.TryParse(arguments.GetValueOrDefault("--port", "8080"), out var port))
{
    Console.Error.WriteLine("Usage: [--port N] [--data FOLDER] [--packed FOLDER] [--certificate FILE]");
    return 2;
}

const string wayToPack = "give --packed the folder that `dotnet run --project tools/Content -- pack` names.";
// The folder that the pack step has written.
var packed = arguments.GetValueOrDefault("--packed");
var said = new Dictionary<string, DateTime>();
using var end = new ManualResetEventSlim();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
try
{
    if (packed is not null && !File.Exists(Path.Combine(packed, PackedServerContentNames.PagePicturesFile)))
        throw new FileNotFoundException($"{packed} holds no packed content: {wayToPack}");
    using var host = GameServerHost.Start(new GameServerOptions
    {
        Port = port,
        DataFolder = arguments.GetValueOrDefault("--data") ?? Folders.DefaultDataFolder,
        ContentFolder = Folders.FindContentFolder(),
        BundleFolder = packed is null ? null : Path.Combine(packed, PackedServerContentNames.BundleFolder),
        PagePicturesFile = packed is null ? null : Path.Combine(packed, PackedServerContentNames.PagePicturesFile),
        CertificateFile = arguments.GetValueOrDefault("--certificate"),
        Log = Log,
    });
    host.WaitForMasterData();
    Console.WriteLine(host.Address);
    if (packed is null) Log($"No bundles to hand out: {wayToPack}");
    end.Wait();
    return 0;
}
catch (Exception failure)
{
    Log($"The game server can't run: {Describe(failure)}");
    return 1;
}

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.Set();
}

// One failure can occur again for every player. So a message that was logged within the last hour is normally left out.
void Log(string message)
{
    lock (said)
    {
        var now = DateTime.Now;
        if (said.GetValueOrDefault(message) > now.AddHours(-1)) return;
        // Some messages contain text that a client has sent, so the number of remembered messages needs a limit.
        if (said.Count == 1000) said.Clear();
        said[message] = now;
        Console.Error.WriteLine($"{now:yyyy-MM-dd HH:mm:ss} {message}");
    }
}

// Problems with files or the port are reported in a sentence, all others, such as faults of the program, with all details.
string Describe(Exception failure) => failure switch
{
    AggregateException several => Describe(several.InnerExceptions[0]),
    SocketException => $"port {port}: {failure.Message}",
    IOException or UnauthorizedAccessException or FormatException => failure.Message,
    _ => failure.ToString(),
};

using System.Runtime.InteropServices;
using Rokkaku;
using Rokkaku.Platform.Windowing;

if (Arguments.Read(args) is not { } arguments)
{
    Console.Error.WriteLine(Arguments.Usage);
    return 2;
}

using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
var log = new LogFile(DataFolder.PathOf("log.txt"));
try
{
    using var game = new RunningGame(arguments, log);
    return game.Run();
}
catch (Exception failure)
{
    log.Write(failure.ToString());
    Console.Error.WriteLine($"Rokkaku can't go on: {failure.Message}");
    Console.Error.WriteLine($"More about it stands in {log.Path}");
    return 1;
}

// The server and the player's files are closed in order.
static void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.Close();
}

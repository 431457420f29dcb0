using System.Runtime.InteropServices;
using Rokkaku;
using Rokkaku.Platform.Windowing;

if (Arguments.Read(args) is not { } arguments)
{
    Console.Error.WriteLine(Arguments.Usage);
    return 2;
}

LogFile? log = null;
try
{
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
    using var data = DataFolder.Take();
    log = new LogFile(DataFolder.PathOf("log.txt"));
    using var game = new RunningGame(arguments, log);
    return game.Run();
}
catch (Exception failure)
{
    log?.Write(failure.ToString());
    Console.Error.WriteLine($"Rokkaku can't go on: {failure.Message}");
    if (log is not null) Console.Error.WriteLine($"More about it stands in {log.Path}");
    // Whoever started it from a menu sees no terminal.
    if (arguments.Screenshot is null) Window.Tell("Rokkaku can't go on", failure.Message);
    return 1;
}

// The server and the player's files are closed in order.
static void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.Close();
}

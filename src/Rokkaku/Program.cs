using System.Runtime.InteropServices;
using Rokkaku;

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
    using var data = DataFolder.Lock();
    log = new LogFile(DataFolder.PathOf("log.txt"));
    using var game = new GameRunner(arguments, log);
    return game.Run();
}
catch (Exception failure)
{
    log?.WriteOnce(failure.ToString());
    const string errorTitle = "ゲームを つづけられません";
    Console.Error.WriteLine($"{errorTitle}。\nRokkaku can't go on.\n{failure.Message}");
    if (log is not null) Console.Error.WriteLine($"くわしい ことは、ここに あります。\nMore about it stands in {log.Path}");
    // A player who started the game from a menu sees no terminal. On systems without UTF-8 the message box leaves out Japanese, so messages are
    // in English, too.
    if (arguments.Screenshot is null) Window.ShowMessage(errorTitle, failure.Message);
    return 1;
}

// Closes the window, so that the server and the player's files are closed properly.
static void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.Quit();
}

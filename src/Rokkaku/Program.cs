using Rokkaku;

if (Arguments.Read(args) is not { } arguments)
{
    Console.Error.WriteLine(Arguments.Usage);
    return 2;
}

using var log = new LogFile(DataFolder.PathOf("log.txt"));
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

using System.Diagnostics;
using Rokkaku.Pack;

if (args is not [var content, var cache, var name] || !Enum.TryParse<PackStep>(name, out var step)) return 2;
// All threads that are still to come take it over.
if (step == PackStep.Behind) Process.GetCurrentProcess().PriorityClass = ProcessPriorityClass.BelowNormal;
// Whoever waits for it may end before it.
_ = Task.Run(static () =>
{
    while (Console.Read() >= 0) { }
    Environment.Exit(1);
});
try
{
    Packer.Pack(content, cache, step, int.MaxValue, Helper.Say);
    return 0;
}
catch (IOException failure)
{
    Console.WriteLine(failure.Message);
    return 1;
}

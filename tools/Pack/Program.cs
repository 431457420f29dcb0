using System.Diagnostics;
using Rokkaku.Pack;

if (args is not [var content, var cache, var name] || !Enum.TryParse<PackStep>(name, out var step)) return 2;
// Set before the work starts threads, because on Linux only new threads inherit the priority.
if (step == PackStep.Background) Process.GetCurrentProcess().PriorityClass = ProcessPriorityClass.BelowNormal;
// Ends this process when the program that has started it ends.
_ = Task.Run(static () =>
{
    while (Console.Read() >= 0) { }
    Environment.Exit(1);
});
try
{
    Packer.Pack(content, cache, step, int.MaxValue, PackProcess.ReportProgress);
    return 0;
}
catch (IOException failure)
{
    Console.WriteLine(failure.Message);
    return 1;
}

using Rokkaku.Pack;

if (args is not [var content, var cache]) return 2;
// Whoever waits for it may end before it.
_ = Task.Run(static () =>
{
    while (Console.Read() >= 0) { }
    Environment.Exit(1);
});
Packer.Pack(content, cache, int.MaxValue, Helper.Say);
return 0;

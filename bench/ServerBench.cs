namespace Rokkaku.Bench;

/// <summary>
/// Measures how many requests a second the game server answers over the loopback, compared with a bare endpoint that gets the same requests and
/// answers with the same bytes.
/// </summary>
internal static class ServerBench
{
    private const int Turns = 8;
    private static readonly TimeSpan Turn = TimeSpan.FromSeconds(0.3);

    public static void Run()
    {
        using var game = new ServerGame(players: 64);
        var clients = game.Login();
        foreach (var players in new[] { 1, 8, 64 })
        {
            var active = clients[..players];
            Compare("player snapshot", "api/base/player.json", active, _ => "{}");
            Compare("date", "api/base/date.json", active, _ => "{}");
            Compare("write", "api/chain/set.json", active, ServerGame.NextChange);
        }
    }

    private static void Compare(string name, string path, ServerClient[] clients, Func<int, string> bodyOf)
    {
        var reply = clients[0].Post(path, bodyOf(0)).GetAwaiter().GetResult();
        using var bare = BareEndpoint.Start(reply);
        // Both are measured in turns, so that other programs on the machine affect them alike. The first turn warms up.
        var (ourTimes, bareTimes) = (new List<double>(), new List<double>());
        for (var turn = 0; turn <= Turns; turn++)
        {
            var (own, other) = (Send(clients, client => client.Address + path, bodyOf), Send(clients, _ => bare.Address, bodyOf));
            if (turn == 0) continue;
            ourTimes.AddRange(own);
            bareTimes.AddRange(other);
        }
        var (ours, theirs) = (Sum(ourTimes), Sum(bareTimes));
        var title = $"{name}, {clients.Length} players";
        Measurement.Print(title, ours.Rate, "requests/s",
            FormattableString.Invariant($"bare endpoint {theirs.Rate:0}, ratio {ours.Rate / theirs.Rate:0.00}, {reply.Length} bytes"));
        Measurement.Print("  median", ours.Median, "ms", FormattableString.Invariant($"bare endpoint {theirs.Median:0.00}"));
        Measurement.Print("  99th percentile", ours.Late, "ms", FormattableString.Invariant($"bare endpoint {theirs.Late:0.00}"));
    }

    private static (double Rate, double Median, double Late) Sum(List<double> times)
    {
        times.Sort();
        return (times.Count / (Turns * Turn.TotalSeconds), times[times.Count / 2], times[times.Count * 99 / 100]);
    }

    private static double[] Send(ServerClient[] clients, Func<ServerClient, string> address, Func<int, string> bodyOf)
    {
        var end = Stopwatch.GetTimestamp() + (long)(Turn.TotalSeconds * Stopwatch.Frequency);
        var all = Task.WhenAll(clients.Select(client => Task.Run(() => SendUntil(client, address(client), bodyOf, end))));
        return [.. all.GetAwaiter().GetResult().SelectMany(times => times)];
    }

    private static async Task<List<double>> SendUntil(ServerClient client, string address, Func<int, string> bodyOf, long end)
    {
        var times = new List<double>();
        for (var n = 0; Stopwatch.GetTimestamp() < end; n++)
        {
            var start = Stopwatch.GetTimestamp();
            await client.Send(address, bodyOf(n));
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return times;
    }
}

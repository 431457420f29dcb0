namespace Rokkaku.Bench;

/// <summary>
/// Measures how long a request for the ranking takes with few and with many players in it, and how long another request takes meanwhile.
/// </summary>
internal static class RankingBench
{
    private const int Together = 32, Looks = 300;

    private const string Ranking = "api/scoreattack/ranking.json", Other = "api/base/date.json";

    public static void Run()
    {
        foreach (var ranked in new[] { 100, 100_000 })
        {
            using var game = new ServerGame(Together + 1, ranked);
            var clients = game.Login();
            Look(clients[0], Ranking, Looks).GetAwaiter().GetResult();
            Measurement.Print($"ranking, {ranked} in it", Median(Look(clients[0], Ranking, Looks).GetAwaiter().GetResult()), "ms", "should be the same for both");
            var all = clients[1..].Select(client => Task.Run(() => Look(client, Ranking, Looks / 10))).ToArray();
            var other = Median(Look(clients[0], Other, Looks / 10).GetAwaiter().GetResult());
            Measurement.Print($"  {Together} requests at once",
                Median(Task.WhenAll(all).GetAwaiter().GetResult().SelectMany(static times => times)), "ms", "should be the same for both");
            Measurement.Print("  another request meanwhile", other, "ms", "");
        }
    }

    private static double Median(IEnumerable<double> times) => times.Order().ToArray() is var sorted ? sorted[sorted.Length / 2] : 0;

    private static async Task<List<double>> Look(ServerClient client, string path, int count)
    {
        var times = new List<double>();
        for (var n = 0; n < count; n++)
        {
            var start = Stopwatch.GetTimestamp();
            await client.Post(path, "{}");
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return times;
    }
}

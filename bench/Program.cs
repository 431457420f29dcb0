using Rokkaku.Bench;

var benches = new Dictionary<string, Action>
{
    ["rules"] = RulesBench.Run,
    ["engine"] = EngineBench.Run,
    ["house"] = () => Rokkaku.Content.PlayCommand.Run(["home", "rich", "measure"]),
    ["board"] = BoardBench.Run,
    ["server"] = ServerBench.Run,
    ["ranking"] = RankingBench.Run,
    ["battles"] = ManyBattlesBench.Run,
    ["stories"] = () => StoryBench.Run(args.ElementAtOrDefault(1) ?? ""),
    ["skills"] = () => SkillBench.Run(args.ElementAtOrDefault(1) ?? ""),
    ["stickers"] = () => StickerBench.Run(args.ElementAtOrDefault(1) ?? ""),
    ["villains"] = () => VillainBench.Run(args.ElementAtOrDefault(1) ?? ""),
};

if (args is [var name, ..] && benches.TryGetValue(name, out var run)) run();
else Console.Error.WriteLine("Measurements: " + string.Join(", ", benches.Keys));

using System.Globalization;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Client;

/// <summary>
/// Reports purchases in the diamond shop and the end of the tutorial, by default only to the log. Each event has a token, which is set in
/// content/builtin/events.json.
/// </summary>
public sealed class Analytics
{
    private readonly AnalyticsEventTokens tokens = ResourceManager.LoadAsset<TextAsset>("events") is { } file
        ? RecordSerializer.Read<AnalyticsEventTokens>(file.Text) ?? new()
        : new();

    /// <summary>
    /// Receives the token of an event and its details. By default, only the token is logged, because the details contain the player's id.
    /// </summary>
    public Action<string, IReadOnlyDictionary<string, string>> SendEvent { get; set; } =
        static (token, _) => World.Current.Log($"The event {token} has happened.");

    public static Analytics Instance => World.Current.GetOrCreateService(static _ => new Analytics());

    public static void ReportTourDone() => Instance.Report(Instance.tokens.TourDone);

    /// <param name="price">The price in yen.</param>
    public static void ReportPurchase(int price) => Instance.Report(Instance.tokens.Purchase, ("revenue", $"{price}"), ("currency", "JPY"));

    private void Report(string token, params ReadOnlySpan<(string Name, string Value)> more)
    {
        var about = new Dictionary<string, string> { ["app_user_id"] = AppClient.AppOptions.PublicId.ToString(CultureInfo.InvariantCulture) };
        foreach (var (name, value) in more) about[name] = value;
        if (token != "") SendEvent(token, about);
    }

    private sealed class AnalyticsEventTokens
    {
        public string TourDone = "", Purchase = "";
    }
}

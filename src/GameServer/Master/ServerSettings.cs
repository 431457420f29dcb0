using System.Globalization;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>What the server tells clients beside the tables; read from the content folder.</summary>
public class ServerSettings
{
    public const string FileName = "settings/server.json";

    /// <summary>A date written yyyyMMdd. Features of the client open as it rises.</summary>
    public string asset_bundle_version = "20250218";
    public string title_template_dn = "DefaultBG";

    /// <summary>The land behind the house; empty leaves it to the seasons.</summary>
    public string bg_template_dn = "";

    /// <summary>The first that has begun and isn't over counts.</summary>
    public Season[] seasons = [];
    public string url_review = "";
    public string url_support = "";
    public bool is_shop_open;

    /// <summary>The numbers of news that everybody is to read who comes in.</summary>
    public int[] force_news = [];

    /// <summary>What visitors may leave.</summary>
    public int[] visit_rewards = [];

    /// <summary>Those of a content folder, or the usual ones.</summary>
    public static ServerSettings Read(string folder) =>
        ContentFile.Find(Path.Combine(folder, FileName), JsonFields.Read<ServerSettings>) ?? new();

    /// <summary>The land behind the house at a day of the game's own time.</summary>
    public string BackgroundAt(DateTime day)
    {
        var today = day.ToString("MM-dd", CultureInfo.InvariantCulture);
        return bg_template_dn != "" ? bg_template_dn : Array.Find(seasons, season => season.Includes(today))?.bg_template_dn ?? "";
    }

    /// <summary>Comes back every year. Days are written MM-dd; the last one belongs to it, also when that is after New Year.</summary>
    public class Season
    {
        public string bg_template_dn = "", from = "", until = "";

        public bool Includes(string day)
        {
            bool hasBegun = string.CompareOrdinal(from, day) <= 0, isOver = string.CompareOrdinal(until, day) < 0;
            return string.CompareOrdinal(from, until) <= 0 ? hasBegun && !isOver : hasBegun || !isOver;
        }
    }
}

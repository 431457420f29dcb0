using System.Globalization;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>The settings of the server, read from the content folder. Clients get most of them together with the master tables.</summary>
public class ServerSettings
{
    public const string RelativeFilePath = "settings/server.json";

    /// <summary>A date written yyyyMMdd. Later dates open more features of the client.</summary>
    public string asset_bundle_version = "20250218";
    public string title_template_dn = "DefaultBG";

    /// <summary>The look of the landscape behind the house, such as "winter". If empty, the season decides.</summary>
    public string bg_template_dn = "";

    /// <summary>The seasons of the landscape behind the house. The first one that includes the day is used.</summary>
    public YearlySeason[] seasons = [];
    public string url_review = "";
    public string url_support = "";
    public bool is_shop_open;

    /// <summary>The numbers of the news that open by themselves.</summary>
    public int[] force_news = [];

    /// <summary>The rewards that players can get for accepting another player's invitation, as ids of <c>m_reward_management</c>.</summary>
    public int[] visit_rewards = [];

    /// <summary>Reads the settings of a content folder, or returns the default ones if it has none.</summary>
    public static ServerSettings Read(string folder) =>
        ContentFileReader.ReadIfExists(Path.Combine(folder, RelativeFilePath), RecordSerializer.Read<ServerSettings>) ?? new();

    /// <summary>Returns the look of the landscape behind the house on a day in Japan; empty for the usual one.</summary>
    public string BackgroundAt(DateTime day)
    {
        var today = day.ToString("MM-dd", CultureInfo.InvariantCulture);
        return bg_template_dn != "" ? bg_template_dn : Array.Find(seasons, season => season.Includes(today))?.bg_template_dn ?? "";
    }

    /// <summary>A season that comes back every year. Its first and last day are written MM-dd, and the last one can be after New Year.</summary>
    public class YearlySeason
    {
        public string bg_template_dn = "", from = "", until = "";

        public bool Includes(string day)
        {
            bool hasBegun = string.CompareOrdinal(from, day) <= 0, isOver = string.CompareOrdinal(until, day) < 0;
            return string.CompareOrdinal(from, until) <= 0 ? hasBegun && !isOver : hasBegun || !isOver;
        }
    }
}

namespace Rokkaku.GameServer.Master;

/// <summary>What the server tells clients beside the tables; read from the content folder.</summary>
public class ServerSettings
{
    public const string FileName = "settings/server.json";

    /// <summary>A date written yyyyMMdd. Features of the client open as it rises.</summary>
    public string asset_bundle_version = "20250218";
    public string title_template_dn = "DefaultBG";
    public string bg_template_dn = "";
    public string url_review = "";
    public string url_support = "";
    public bool is_shop_open;

    /// <summary>What visitors may leave.</summary>
    public int[] visit_rewards = [];
}

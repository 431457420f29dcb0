namespace Rokkaku.Game.Server;

/// <summary>
/// What the server says to everybody, whoever plays.
/// It lives as long as the program; what belongs to a player is kept in <see cref="Session"/>.
/// </summary>
public sealed class ServerInfo
{
    /// <summary>Asks for all master data.</summary>
    public const string DefaultMasterLastUpdated = "2000-01-01 00:00:00";

    public DateTime LastServerTime;
    public bool ServiceOver, ServiceHideBtns;

    public string MasterLastUpdated = DefaultMasterLastUpdated, MasterOpDate = DefaultMasterLastUpdated;
    public long AssetBundleVersion;
    public bool IsReboot;
    public string TitleTemplateIdentifier = "", MansionTemplateIdentifier = "";
    public bool IsShopOpen;
    public MasterReply? MasterResponse;
}

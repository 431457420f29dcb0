namespace Rokkaku.Game.Client;

/// <summary>What the server tells every client, whoever plays. What belongs to a player is in <see cref="Session"/>.</summary>
public sealed class ServerInfo
{
    /// <summary>The date with which a client requests all master data, and not only changes.</summary>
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

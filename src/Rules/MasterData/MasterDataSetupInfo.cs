namespace Rokkaku.Rules.MasterData;

/// <summary>How one master table is set up.</summary>
/// <param name="Master">The table; its text has the same name.</param>
/// <param name="Setup">Sets it up from its text.</param>
/// <param name="Setup2">Sets it up from the server's reply; false if that lacks the table. None for tables that only come as text.</param>
/// <param name="After">The tables that have to be there before.</param>
public sealed record MasterDataSetupInfo(
    MasterTableId Master, Action<string> Setup, Func<MasterReply, bool>? Setup2, params MasterTableId[] After)
{
    private const string LanguageSuffix = "JPN";

    public string AssetName => Master == MasterTableId.TextCommon ? Master + LanguageSuffix : Master.ToString();
}

namespace Rokkaku.Rules.MasterData;

/// <summary>Describes how one master table is set up.</summary>
/// <param name="Master">The table. <see cref="AssetName"/> is the name of its text file, if it has one.</param>
/// <param name="Setup">Fills the table from a text file.</param>
/// <param name="Setup2">
/// Fills the table from the server's reply. Returns false if a text file should be read instead. Null for tables that only come as text files.
/// </param>
/// <param name="Prerequisites">Tables that are set up before this one.</param>
public sealed record MasterDataSetupInfo(
    MasterTableId Master, Action<string> Setup, Func<MasterReply, bool>? Setup2, params MasterTableId[] Prerequisites)
{
    private const string TextTableSuffix = "JPN";

    public string AssetName => Master == MasterTableId.TextCommon ? Master + TextTableSuffix : Master.ToString();
}

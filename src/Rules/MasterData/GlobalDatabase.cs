/*
 * Keeps one current set of game constants, usable from construction on, and replaces it as a whole
 * when a new row arrives.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData;

public sealed class GlobalDatabase
{
    private GlobalSettings settings = new();

    public GlobalDatabase() => settings.Complete();

    public GlobalSettings GetGlobalSettings() => settings;

    public void SetupList(string json) => ReplaceSettings(RecordSerializer.Read<GlobalSettings[]>(json)?.FirstOrDefault());

    public bool SetupList(MasterReply reply) => ReplaceSettings(reply.m_global_setting);

    private bool ReplaceSettings(GlobalSettings? row)
    {
        if (row is null) return false;

        // Complete fills the arrays and defaults before readers can get the new object.
        row.Complete();
        settings = row;
        return true;
    }
}

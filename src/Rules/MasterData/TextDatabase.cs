using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData;

/// <summary>The texts of the game by key: the few that it needs from the start, and all others.</summary>
public sealed class TextDatabase
{
    private readonly MasterTable<string, TextInfo> builtinTable = new(text => text.key);
    private readonly MasterTable<string, TextInfo> commonTable = new(text => text.key);

    public void SetupBuiltIn(string json) => builtinTable.Read(json);

    /// <summary>What was there before stays where the new texts have nothing: an older game may still say it.</summary>
    public void SetupCommon(string json) =>
        commonTable.Set([.. (JsonFields.Read<TextInfo[]>(json) ?? []).UnionBy(commonTable.info, static text => text.key)]);

    public bool HasBuiltInText(string? key) => key is not null && builtinTable.Find(key) is not null;

    public bool HasCommonText(string? key) => key is not null && commonTable.Find(key) is not null;

    /// <summary>The text; the key itself for one that the table lacks, so that the gap can be seen.</summary>
    public string GetBuiltInText(string key) => builtinTable.Find(key)?.value ?? key;

    /// <inheritdoc cref="GetBuiltInText"/>
    public string GetCommonText(string key) => commonTable.Find(key)?.value ?? key;

    /// <exception cref="ArgumentException">No such text; the message is the key.</exception>
    public string TryGetCommonText(string key) => commonTable.Find(key)?.value ?? throw new ArgumentException(key);
}

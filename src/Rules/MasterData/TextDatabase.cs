using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData;

/// <summary>The texts of the game by their keys. The game server can replace the common texts, but not the built-in ones.</summary>
public sealed class TextDatabase
{
    private readonly MasterTable<string, TextInfo> builtinTable = new(text => text.key);
    private readonly MasterTable<string, TextInfo> commonTable = new(text => text.key);

    public void SetupBuiltIn(string json) => builtinTable.Read(json);

    /// <summary>Replaces the common texts. Keeps those that <c>json</c> lacks: this version may need texts that newer versions dropped.</summary>
    public void SetupCommon(string json) =>
        commonTable.SetRows([.. (RecordSerializer.Read<TextInfo[]>(json) ?? []).UnionBy(commonTable.Rows, static text => text.key)]);

    public bool HasBuiltInText(string? key) => key is not null && builtinTable.Find(key) is not null;

    public bool HasCommonText(string? key) => key is not null && commonTable.Find(key) is not null;

    /// <summary>Returns a built-in text, or the key itself if the text is missing, so that the gap is visible.</summary>
    public string GetBuiltInText(string key) => builtinTable.Find(key)?.value ?? key;

    /// <summary>Returns a common text, or the key itself if the text is missing, so that the gap is visible.</summary>
    public string GetCommonText(string key) => commonTable.Find(key)?.value ?? key;

    /// <exception cref="ArgumentException">There is no such text. The message is the key.</exception>
    public string TryGetCommonText(string key) => commonTable.Find(key)?.value ?? throw new ArgumentException(key);
}

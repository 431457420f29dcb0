/*
 * Builds asset names from text alone, without checking that such an asset exists. The overloads
 * that take a unit id make the prefix and pass it to the overload for strings, so both give the
 * same endings. The names depend on the name table, so it has to be loaded first.
 */
namespace Rokkaku.Rules.MasterData;

/// <summary>The names of a unit's pictures and models.</summary>
public sealed partial class CharacterDatabase
{
    private const string ModelEnd = "_root";
    private const string CharaIconEnd = "_chara_icon";

    /// <summary>
    /// For unit 30070001 the character is 3007 and the rest is 1, which gives its File name plus
    /// "_0001". An unknown character leaves only "_0001".
    /// </summary>
    public string GetFileNamePrefix(ulong unit_id) => $"{GetUnitName(unit_id)}_{GetUnitSubID(unit_id):0000}";

    public string GetCharaModelName(ulong unit_id) => GetCharaModelName(GetFileNamePrefix(unit_id));

    public string GetCharaModelName(string prefix) => prefix + ModelEnd;

    public string GetTotemModelName(ulong unit_id) => GetCharaModelName(unit_id) + "_totem";

    /// <param name="unit_id">The unit.</param>
    /// <param name="useCharaIcon">Takes the icon of the character where it has one of its own.</param>
    public string GetCharaIconName(ulong unit_id, bool useCharaIcon) => useCharaIcon && HasCharacterIcon(unit_id)
        ? GetUnitName(unit_id) + CharaIconEnd
        : GetCharaIconName(GetFileNamePrefix(unit_id));

    public string GetCharaIconName(string prefix) => prefix + CharaIconEnd;

    public string GetCutInIconName(ulong unit_id) => GetCutInIconName(GetFileNamePrefix(unit_id));

    public string GetCutInIconName(string prefix) => prefix + "_cutin";

    public string GetTotemIconName(ulong unit_id) => GetTotemIconName(GetFileNamePrefix(unit_id));

    public string GetTotemIconName(string prefix) => prefix + "_totem_icon";
}

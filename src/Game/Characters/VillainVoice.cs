/*
 * Finds a villain's sounds by the unit's name in a fixed table and plays one of them as a voice.
 * Grumble, Complain and IsVillain all go through VoiceOf, so a unit counts as a villain exactly if
 * its name leads to a grumble other than None.
 */
namespace Rokkaku.Game.Characters;

/// <summary>The voices of villains. Each villain has two sounds: a grumble and a complaint.</summary>
public static class VillainVoice
{
    /// <summary>
    /// A new villain needs both sounds here: IsVillain looks only at the grumble, and a complaint
    /// of None would stay silent.
    /// </summary>
    private static readonly Dictionary<string, (SoundId Grumble, SoundId Complaint)> Voices = new()
    {
        ["crumple"] = (SoundId.SE_2183_BattleCommon_0083, SoundId.SE_2191_BattleCommon_0091),
        ["baribari"] = (SoundId.SE_2184_BattleCommon_0084, SoundId.SE_2192_BattleCommon_0092),
        ["tsumori"] = (SoundId.SE_2185_BattleCommon_0085, SoundId.SE_2193_BattleCommon_0093),
        ["gachin"] = (SoundId.SE_2186_BattleCommon_0086, SoundId.SE_2194_BattleCommon_0094),
        ["hashikko"] = (SoundId.SE_2187_BattleCommon_0087, SoundId.SE_2195_BattleCommon_0095),
        ["yamazumi"] = (SoundId.SE_2188_BattleCommon_0088, SoundId.SE_2196_BattleCommon_0096),
        ["betarina"] = (SoundId.SE_2189_BattleCommon_0089, SoundId.SE_2197_BattleCommon_0097),
        ["tenchi"] = (SoundId.SE_2190_BattleCommon_0090, SoundId.SE_2198_BattleCommon_0098),
    };

    public static void Grumble(ulong villain) => PlayVoice(VoiceOf(villain).Grumble);

    public static void Complain(ulong villain) => PlayVoice(VoiceOf(villain).Complaint);

    public static bool IsVillain(ulong unitId) => VoiceOf(unitId).Grumble != SoundId.None;

    /// <summary>
    /// An unlisted name gives the default pair, which counts as no voice only while SoundId.None is
    /// the enum's zero value. A null name is replaced, because a dictionary lookup throws on a null
    /// key.
    /// </summary>
    private static (SoundId Grumble, SoundId Complaint) VoiceOf(ulong unitId) =>
        Voices.GetValueOrDefault(ResourceManager.CharacterDatabase.GetUnitName(unitId) ?? "");

    private static void PlayVoice(SoundId sound)
    {
        if (sound != SoundId.None) AudioManager.Instance.PlayVoice(sound, false);
    }
}

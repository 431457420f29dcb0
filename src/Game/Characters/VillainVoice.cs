using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;

namespace Rokkaku.Game.Characters;

/// <summary>Villains have no words of their own among the voices: they grumble before they do something, and complain when they are hurt.</summary>
public static class VillainVoice
{
    /// <summary>In the order in which their voices stand among the sounds of the battle.</summary>
    private static readonly string[] Speakers = ["crumple", "baribari", "tsumori", "gachin", "hashikko", "yamazumi", "betarina", "tenchi"];

    public static void Grumble(ulong villain) => Say(villain, SoundId.SE_2183_BattleCommon_0083);

    public static void Complain(ulong villain) => Say(villain, SoundId.SE_2191_BattleCommon_0091);

    public static bool IsVillain(ulong unitId) => PlaceOf(unitId) >= 0;

    private static int PlaceOf(ulong villain) => Array.IndexOf(Speakers, ResourceManager.CharacterDatabase.GetUnitName(villain));

    private static void Say(ulong villain, SoundId first)
    {
        if (IsVillain(villain)) AudioManager.Instance.PlayVoice(first + PlaceOf(villain), false);
    }
}

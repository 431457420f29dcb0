using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The enemy grumbles before it does something, and complains when it is really hurt.</summary>
public sealed partial class PuzzleBoss
{
    /// <summary>In the order in which their voices stand among the sounds of the battle.</summary>
    private static readonly string[] Speakers = ["crumple", "baribari", "tsumori", "gachin", "hashikko", "yamazumi", "betarina", "tenchi"];

    public void Grumble() => Say(SoundId.SE_2183_BattleCommon_0083);

    private void Complain() => Say(SoundId.SE_2191_BattleCommon_0091);

    private void Say(SoundId first)
    {
        var speaker = Array.IndexOf(Speakers, ResourceManager.CharacterDatabase.GetUnitName(info.EnemyData.VisualId1));
        if (speaker >= 0) AudioManager.Instance.PlayVoice(first + speaker, false);
    }
}

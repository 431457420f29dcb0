namespace Rokkaku.Game.Battle.Board;

/// <summary>Plays the sounds of a group that pops and hurts the villain. Large groups sound stronger.</summary>
internal static class GroupSounds
{
    private static readonly (int Faces, SoundId Pop, SoundId Pain)[] SoundsByGroupSize =
    [
        (10, SoundId.SE_2123_BattleCommon_0023, SoundId.SE_2126_BattleCommon_0026),
        (7, SoundId.SE_2122_BattleCommon_0022, SoundId.SE_2126_BattleCommon_0026),
        (5, SoundId.SE_2121_BattleCommon_0021, SoundId.SE_2125_BattleCommon_0025),
        (4, SoundId.SE_2120_BattleCommon_0020, SoundId.SE_2125_BattleCommon_0025),
    ];

    public static void PlayPop(PuzzleStage stage, int faces) => stage.PlaySound(SoundsFor(faces).Pop);

    /// <summary>Plays the sound of a villain who is hurt by a group. Plays nothing once the villain is beaten.</summary>
    public static void PlayVillainPain(PuzzleStage stage, int faces)
    {
        if (stage.BossPortrait.Life > 0) stage.PlaySound(SoundsFor(faces).Pain);
    }

    private static (int Faces, SoundId Pop, SoundId Pain) SoundsFor(int faces) => Array.Find(SoundsByGroupSize, step => faces >= step.Faces);
}

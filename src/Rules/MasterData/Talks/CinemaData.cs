namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>A short play before or after a battle: its backgrounds, its music and its actors.</summary>
public class CinemaData
{
    public int CinemaId;
    public int[] BackGroundId = [];

    /// <summary>The number of the music, as in <c>SoundId</c>. With 0 or less, the present music goes on.</summary>
    public int BgmId;
    public bool IsContinued;
    public ulong[] CharaId = [];
    public float[] CharaScale = [];
    public bool[] IsTotem = [];
    public string[] AnimationLayer = [];
    public int[] TalkParam = [];

    public string GetBGTextureName(int index) => $"enemy_bg_{BackGroundId[index]}";
}

namespace Rokkaku.Rules.MasterData;

/// <summary>One scene of the theatre: who plays in front of what.</summary>
public class CinemaData
{
    public int CinemaId;
    public int[] BackGroundId = [];

    /// <summary>The number of the music in the list of sounds.</summary>
    public int BgmId;
    public bool IsContinued;
    public ulong[] CharaId = [];
    public float[] CharaScale = [];
    public bool[] IsTotem = [];
    public string[] AnimationLayer = [];
    public int[] TalkParam = [];

    public string GetBGTextureName(int index) => $"enemy_bg_{BackGroundId[index]}";
}

namespace Rokkaku.Rules.MasterData;

/// <summary>One level of the mansion: the experience at which it ends, its bonuses and rewards, and the rooms that it unlocks.</summary>
public class MansionExp
{
    public int MansionLevel;
    public ulong Next;
    public int Coin;
    public int PowerBonus;
    public int RoomNo;
    public int PRMRoomNo;
    public int Reward1;
    public int Reward2;
    public int Reward3;
    public int TalkCoin;
    public ulong TalkExp;
    public int PRMTalkCoin;
    public ulong PRMTalkExp;
    public int EventCount;
    public int EventCountMax;

    public int Level => MansionLevel;
}

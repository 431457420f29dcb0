namespace Rokkaku.Rules.MasterData;

public class RewardInfo
{
    public ulong RewardId;
    public ulong RewardManagementId;
    public RewardTypeId RewardType;
    public int Num;

    /// <summary>Which one, for the types that name a thing.</summary>
    public ulong MiscId;
    public RewardTo SendTo;
    public string Description = "";

    public ulong Id => RewardId;

    public ulong ManagementId => RewardManagementId;

    public RewardTypeId Type => RewardType;

    public string Desc => Description;

    /// <summary>One has it or hasn't: a second one would be nothing.</summary>
    public bool IsUnique => RewardType is RewardTypeId.Item or RewardTypeId.PremiumItem or RewardTypeId.Badge or RewardTypeId.Sticker;
}

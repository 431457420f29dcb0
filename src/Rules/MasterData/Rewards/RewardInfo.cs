namespace Rokkaku.Rules.MasterData.Rewards;

public class RewardInfo
{
    public ulong RewardId;
    public ulong RewardManagementId;
    public RewardTypeId RewardType;
    public int Num;

    /// <summary>The id of the unit, sticker or other thing. Has no meaning for types like coins.</summary>
    public ulong MiscId;
    public RewardTo SendTo;
    public string Description = "";

    public ulong Id => RewardId;

    public ulong ManagementId => RewardManagementId;

    public RewardTypeId Type => RewardType;

    public string Desc => Description;

    /// <summary>Whether a second copy of the thing would be worthless, as with furniture, badges and stickers.</summary>
    public bool IsUnique => RewardType is RewardTypeId.Item or RewardTypeId.PremiumItem or RewardTypeId.Badge or RewardTypeId.Sticker;
}

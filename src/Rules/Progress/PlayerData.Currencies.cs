namespace Rokkaku.Rules.Progress;

/// <summary>What the player holds. Screens spend ahead of the server, so amounts may pass below 0 for a moment.</summary>
public sealed partial class PlayerData
{
    public const int MaxExp = 99999999;
    public const int MaxCoins = 99999999;
    public const int MaxDiamonds = 999999;
    public const int MaxPaidDiamonds = 999999;
    public const int MaxShoppingPoint = 99999999;
    public const int MaxGoldTicket = 999999;
    public const int MaxSilverTicket = 999999;
    public const int MaxSkillTicket = 99999;
    public const int MaxLevelTicket = 99999;
    public const int MaxBondsTicket = 99999;
    public const int MaxBoostTicket = 99;

    public int Coins { get => player.Coins; set => player.Coins = value; }

    public int Diamonds { get => player.Diamonds; set => player.Diamonds = value; }

    public int PaidDiamonds { get => player.PaidDiamonds; set => player.PaidDiamonds = value; }

    public int TotalDiamonds => Diamonds + PaidDiamonds;

    public int ShoppingPoint { get => player.ShoppingPoint; set => player.ShoppingPoint = value; }

    public int GoldTicket { get => player.GoldTicket; set => player.GoldTicket = value; }

    public int SilverTicket { get => player.SilverTicket; set => player.SilverTicket = value; }

    public int SkillTicket { get => player.SkillTicket; set => player.SkillTicket = value; }

    public int LevelTicket { get => player.LevelTicket; set => player.LevelTicket = value; }

    public int BondsTicket { get => player.BondsTicket; set => player.BondsTicket = value; }

    public int BoostTicket1 { get => player.BoostTicket1; set => player.BoostTicket1 = value; }

    public int BoostTicket2 { get => player.BoostTicket2; set => player.BoostTicket2 = value; }

    public int BoostTicket3 { get => player.BoostTicket3; set => player.BoostTicket3 = value; }

    public int BoostTicket4 { get => player.BoostTicket4; set => player.BoostTicket4 = value; }

    public void AddCoins(int value) => Coins += value;

    public void AddDiamonds(int value) => Diamonds = Math.Min(Diamonds + value, MaxDiamonds);

    public void AddPaidDiamonds(int value) => PaidDiamonds = Math.Min(PaidDiamonds + value, MaxPaidDiamonds);

    public void AddShoppingPoint(int value) => ShoppingPoint += value;

    public void AddGoldTicket(int value) => GoldTicket += value;

    public void AddSilverTicket(int value) => SilverTicket += value;

    public void AddSkillTicket(int value) => SkillTicket += value;

    public void AddLevelTicket(int value) => LevelTicket += value;

    public void AddBondsTicket(int value) => BondsTicket += value;

    public void AddBoostTicket1(int value) => BoostTicket1 += value;

    public void AddBoostTicket2(int value) => BoostTicket2 += value;

    public void AddBoostTicket3(int value) => BoostTicket3 += value;

    public void AddBoostTicket4(int value) => BoostTicket4 += value;

    public void ClampCoins() => Coins = Math.Min(Coins, MaxCoins);

    public void ClampDiamonds() => Diamonds = Math.Min(Diamonds, MaxDiamonds);

    public void ClampPaidDiaminds() => PaidDiamonds = Math.Min(PaidDiamonds, MaxPaidDiamonds);

    public void ClampShoppingPoint() => ShoppingPoint = Math.Min(ShoppingPoint, MaxShoppingPoint);

    public void ClampGoldTicket() => GoldTicket = Math.Min(GoldTicket, MaxGoldTicket);

    public void ClampSilverTicket() => SilverTicket = Math.Min(SilverTicket, MaxSilverTicket);

    public void ClampSkillTicket() => SkillTicket = Math.Min(SkillTicket, MaxSkillTicket);

    public void ClampLevelTicket() => LevelTicket = Math.Min(LevelTicket, MaxLevelTicket);

    public void ClampBondsTicket() => BondsTicket = Math.Min(BondsTicket, MaxBondsTicket);

    public void ClampBoostTicket1() => BoostTicket1 = Math.Min(BoostTicket1, MaxBoostTicket);

    public void ClampBoostTicket2() => BoostTicket2 = Math.Min(BoostTicket2, MaxBoostTicket);

    public void ClampBoostTicket3() => BoostTicket3 = Math.Min(BoostTicket3, MaxBoostTicket);

    public void ClampBoostTicket4() => BoostTicket4 = Math.Min(BoostTicket4, MaxBoostTicket);
}

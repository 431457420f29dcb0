using Rokkaku.Rules.Battle;
namespace Rokkaku.GameServer.Battles;

/// <summary>The battle that a player has begun. The request that ends it names no card, so this record tells which card it was.</summary>
public class OpenBattle
{
    public bool is_open;
    public BattleMode mode;
    public int card_id;
    public int mission_id;
    public int loop_count;
    public ulong enemy_id;
    public ulong[] unit_ids = [];
    public bool is_score_boosted, is_coin_boosted;
    public bool is_party;
    public string started = "";

    /// <summary>Values for checking the result. They are stored because the master tables may change before the battle ends.</summary>
    public ulong health, bonus_score;
    public double seconds;
}

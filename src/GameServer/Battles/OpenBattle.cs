using Rokkaku.Rules.Battle;
namespace Rokkaku.GameServer.Battles;

/// <summary>The battle that a player has begun. Its end names no card, so only this tells what it was about.</summary>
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

    /// <summary>What its end is judged by. The tables may say something else by then.</summary>
    public ulong health, bonus_score;
    public double seconds;
}

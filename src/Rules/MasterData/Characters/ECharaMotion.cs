/*
 * Numbers the motions with gaps between them; a default value means Wait, not None.
 */
namespace Rokkaku.Rules.MasterData.Characters;

public enum ECharaMotion
{
    None = -1,
    Wait = 0,
    BattleWait = 5,
    Walk = 10,
    Happy = 20,
    Sad = 30,
    Unique = 40,
    Unique2 = 50,
    Charge = 60,
    Atk = 70,
    Hit = 80,
    Win = 90,
    Lose = 100,
    Skill = 110,
    Rush = 120,
}

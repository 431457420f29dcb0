/*
 * Holds the experience and level between two characters, identified by character ids whichever
 * constructor is used.
 */
namespace Rokkaku.Rules.State;

/// <summary>How well two characters know each other.</summary>
public class CharacterBonds
{
    public ulong Cid0;
    public ulong Cid1;
    public ulong Exp;
    public int Level;

    /// <summary>
    /// Expects unit ids: the division reduces them to character ids, so an id below CARRY would
    /// become 0. The row constructor takes character ids as they are.
    /// </summary>
    public CharacterBonds(ulong unitId0, ulong unitId1, ulong exp, int level)
    {
        Cid0 = unitId0 / CharacterId.CARRY;
        Cid1 = unitId1 / CharacterId.CARRY;
        Exp = exp;
        Level = level;
    }

    public CharacterBonds(U_Bonds row)
    {
        Cid0 = (ulong)row.chara_id_1;
        Cid1 = (ulong)row.chara_id_2;
        Exp = row.bonds_exp;
        Level = row.bonds_level;
    }
}

/*
 * Lists, for a rarity and a second rank, the UseOrb number and the values to add.
 */
namespace Rokkaku.Rules.Wire;

public class M_SecondrankType
{
    public int AddParamId;
    public int Rarity;
    public int SecondRank;
    public int UseOrb;
    public int AddAtk;
    public int AddStickerCost;
    public int AddRank;
    public int AddExStickerId;
}

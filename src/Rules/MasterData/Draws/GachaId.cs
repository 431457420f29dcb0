/*
 * Gives draw-related types a shared id, 0 unless set.
 */
namespace Rokkaku.Rules.MasterData.Draws;

public class GachaId
{
    public int Id;

    public GachaId()
    {
    }

    public GachaId(int id) => Id = id;
}

/*
 * Holds one flat set of fields for the different kinds of card, where numbers that a request
 * leaves out stay 0.
 */
namespace Rokkaku.GameServer.Battles;

/// <summary>The fields of all requests that begin a battle.</summary>
public class StartBody
{
    public ulong enemy_id;
    public int boost_type_1, boost_type_2, boost_type_3, boost_type_4;
    public int story_card_id;
    public int mission_id;
    public int bingcard_id;
    public int chain_card_id;
    public int tower_card_id;
    public int tower_card_mission_id;
    public int loop_count;
    public ulong[]? unit_id_list;

    /// <summary>
    /// Builds a new array of four at each read, in field order.
    /// </summary>
    internal int[] Boosts => [boost_type_1, boost_type_2, boost_type_3, boost_type_4];
}

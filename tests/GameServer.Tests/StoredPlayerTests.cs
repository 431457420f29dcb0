/*
 * A sample of one player's stored tables, written as JSON, is read into the row types that the
 * server uses now, and the test fails if the reader notes any problem. The keys in Stored are the
 * fixed side and the fields of Tables are the side that a change of code can move. Tables inherits
 * the tables of PlayerSnapshot and adds the ones that only the server keeps or that other replies
 * bring, so together they must offer a field for each key of the sample. A table that gets a new
 * stored field needs the same name in the sample, or a later renaming of it goes unnoticed.
 */
using Rokkaku.GameServer.Battles;
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Friends;
using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Rankings;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Tests;

/// <summary>Players' tables are stored by the names of their fields, so renaming a field would take its value from every player.</summary>
public class StoredPlayerTests
{
    /// <summary>Rows of many tables, as the server has stored them. New fields are added here.</summary>
    private static ReadOnlySpan<byte> Stored => """
        {
            "u_player": {"player_name": "ろく", "mansion_level": 5, "mansion_exp": 402, "coin": 10838, "free_dia": 4, "dia": 5, "shopping_point": 15,
                "stamina": 5, "stamina_next_recovery_time": 300, "stamina_recovery_date": "2026-04-08 20:35:00", "stamina_over": 60,
                "gold_ticket": 0, "silver_ticket": 1, "skill_ticket": 11, "level_ticket": 7, "bonds_ticket": 0, "boost_ticket_1": 5,
                "boost_ticket_2": 0, "boost_ticket_3": 0, "boost_ticket_4": 0, "equip_badge_id": 0, "greetings": "ろく", "like": 8,
                "highest_score": 11835, "tutorial_progress": 0, "tutorial_gashadecide_flag": false, "tutorial_spot": 0, "birthday": "19900401"},
            "party_info": {"ed_date": "2026-04-08 21:00:00", "invite_stock": 0},
            "u_unit_favorite": {"unit_id": 30010000},
            "u_select_deck": {"deck_id": 1},
            "u_select_deck_tower": {"deck_id": 2},
            "u_story_card_set": {"story_card_id": 1, "mission_id": 101},
            "u_party_point": {"party_point": 48, "invite_card": 0},
            "u_party_deco_item": {"party_deco_item_id": 1},
            "u_party_invite_unit": {"unit_id1": 30010000, "unit_id2": 30050000, "unit_id3": 40020000, "unit_id4": 50010000, "unit_id5": 50020000,
                "unit_id6": 0, "unit_id7": 0, "unit_id8": 0, "unit_id9": 0, "unit_id10": 0},
            "u_unit": [{"unit_id": 10010000, "max_release_level": 10, "unit_level": 4, "unit_exp": 900, "skill_level": 2, "skill_exp": 100,
                "approach_exp": 20, "overlap_num": 1, "second_rank": 0, "created_at": "2026-04-01 12:00:00"}],
            "u_unit_orb": [{"unit_id": 10010000, "orb_count": 1, "total_orb_count": 1}],
            "u_unit_skill_ticket": [{"unit_skill_ticket_id": 1, "unit_skill_ticket_num": 3}],
            "u_unit_set": [{"deck_id": 1, "leader_unit_id": 10010000, "sub_unit_id": 10050000}],
            "u_sticker_set": [{"deck_id": 2, "sticker_id": 1000001, "priority": 0, "x": 69, "y": 0, "scale": 100, "rotate": 0}],
            "u_room": [{"room_no": 101, "unit_id": 10010000, "roommate_unit_id": 0, "bonds_event_id": 1, "visit_unit_id": 30050000,
                "is_release": true}],
            "u_prm_room": [{"prm_room_no": 1, "unit_id1": 10010000, "unit_id2": 0, "unit_id3": 0, "unit_id4": 0, "unit_id5": 0, "unit_id6": 0,
                "is_release": true, "prm_bonds_event_id": 0}],
            "u_prm_room_item": [{"prm_room_no": 1, "prm_item_id": 101}],
            "u_chara_item": [{"chara_id": 3001, "item_id": 100130}],
            "u_story_card": [{"story_card_id": 1, "mission_id": 101, "mission_clear_flag": true, "progress": 1, "clear_flag": true}],
            "u_story_card_highest_score": [{"story_card_id": 301, "mission_id": 30101, "highest_score": 11835, "start": 1775000000}],
            "u_bingcard": [{"bingcard_id": 1, "bing_mass_id": 5, "mission_clear_flag": true, "progress": 3}],
            "u_bingcard_clear": [{"bingcard_id": 1, "achieve_bing_count": "1,2"}],
            "u_chain_card": [{"chain_card_id": 1, "max_chain_clear_count": 7}],
            "u_chain_card_clear": [{"chain_card_id": 1, "chain_count": 2, "leader_unit_id": 10010000, "leader_unit_level": 4,
                "leader_skill_level": 2, "sub_unit_id": 10050000, "sub_unit_level": 3, "sub_skill_level": 1}],
            "u_chain_unit_set": [{"chain_card_id": 1, "leader_unit_id": 10010000, "sub_unit_id": 10050000}],
            "u_tower_card": [{"tower_card_id": 1, "tower_card_mission_id": 3, "loop_count": 1, "mission_clear_flag": true, "progress": 1,
                "clear_flag": true}],
            "u_tower_card_clear": [{"tower_card_id": 1, "loop_count": 1}],
            "u_tower_card_clear_unit": [{"tower_card_id": 1, "tower_card_mission_id": 3, "loop_count": 1, "deck_id": 2, "leader_unit_id": 10010000,
                "leader_unit_level": 4, "leader_skill_level": 2, "sub_unit_id": 10050000, "sub_unit_level": 3, "sub_skill_level": 1}],
            "u_unit_set_tower": [{"deck_id": 2, "leader_unit_id": 10010000, "sub_unit_id": 10050000}],
            "u_sticker_set_tower": [{"deck_id": 3, "sticker_id": 1000002, "priority": 0, "x": 2, "y": 0, "scale": 100, "rotate": 0}],
            "u_item": [{"item_id": 100100}],
            "u_prm_item": [{"prm_item_id": 101}],
            "u_gasha_ticket": [{"gasha_ticket_id": 1009, "gasha_ticket_num": 1}],
            "u_product": [{"product_id": 12, "purchase_num": 1, "purchase_possible_date": "2026-05-06 00:00:00"}],
            "u_treasure_box": [{"treasure_box_id": 2, "treasure_box_num": 4}],
            "u_event_point": [{"event_point_id": 1, "get_event_point_num": 120, "consume_event_point_num": 50}],
            "u_event_shop_reward": [{"event_shop_reward_id": 11, "purchase_num": 1}],
            "u_approach_item": [{"approach_item_id": 3, "approach_item_num": 7}],
            "u_badge": [{"badge_id": 101}],
            "u_sticker": [{"sticker_id": 1000001}],
            "explore_info": [{"explore_id": 5, "explore_num": 1, "end_time": "2026-04-08 21:50:00", "unit_id1": 40050001, "unit_id2": 50010000,
                "unit_id3": 30220000, "unit_id4": 10050000, "unit_id5": 0}],
            "u_party_sticker": [{"sticker_id": 1000001, "priority": 0, "x": 0, "y": 0, "scale": 0, "rotate": 0}],
            "u_box": [{"box_no": 17, "expiry_date": "2026-05-08 00:30:00", "updated_at": "2026-04-08 00:30:00", "reward_type": 6, "misc_id": 0,
                "num": 1, "description": "スキルを みがく"}],
            "u_box_history": [{"box_no": 6, "expiry_date": "2026-05-08 00:30:00", "updated_at": "2026-04-04 16:30:00", "reward_type": 19,
                "misc_id": 1010, "num": 1, "description": "つつみを あけられる"}],
            "u_gasha": [{"gasha_id": 5, "count": 1, "step": 2, "remaining_loop_count": 2}],
            "u_gasha_box": [{"gasha_id": 3, "gasha_box_id": 305, "unit_count": 1}],
            "u_login_bonus": [{"login_bonus_id": 1, "login_cnt": 6, "pop_up_flag": false}],
            "u_approach_count": [{"unit_id": 40050001, "approach_count": 1, "approach_item_id_list": [2]}],
            "challenge": [{"id": 301, "is_event": false, "period": "2026-04-08", "progress": 1, "get_flag": true}],
            "login_days": {"last_day": "2026-04-08", "count": 6, "gift_day": "2026-04-08"},
            "open_battle": {"is_open": false, "mode": 0, "card_id": 2, "mission_id": 204, "loop_count": 0, "enemy_id": 30370000,
                "unit_ids": [10010000, 10050000, 20010000, 30010000, 40010000, 50010000], "is_score_boosted": false, "is_coin_boosted": false,
                "is_party": false, "started": "2026-04-01 16:07:00", "health": 90000, "bonus_score": 0, "seconds": 60},
            "likes_seen": {"number": 48},
            "monthly_charge": {"month": "2026-04", "price": 2760},
            "settled_ranking": [{"story_card_id": 301, "start": 1775000000, "was_early": false}]
        }
        """u8;

    /// <summary>
    /// The test works in one pass over the whole sample, so several renamed fields show up in a
    /// single run. It guards names and readable values, not the meaning of a field: a number whose
    /// unit changes under the same name still passes.
    /// </summary>
    [Fact]
    public void WhateverAPlayerHasStoredIsStillRead()
    {
        // The reader adds to this list instead of stopping at the first mismatch, which is why the
        // assertion can name them together.
        var problems = new List<JsonProblem>();
        // The object that is read is dropped, because the list of problems is the result that
        // matters here. The type argument decides which names are known: with PlayerSnapshot
        // alone, tables such as open_battle would have no field to go to.
        RecordSerializer.Read<Tables>(Stored, problems);
        // A condition with a message is used in place of a check for an empty list, so that a
        // failure says what to do and puts each problem on a line of its own. The cure is to
        // rename the field back in the code. Changing the sample would only hide the loss, since
        // players' files keep the old name.
        Assert.True(problems.Count == 0, $"""
            All players have this on their disks, and lose it with the next update. Give it its old name again.
            {string.Join('\n', problems)}
            """);
    }

    /// <summary>The tables that the client loads after a login, and others that the server stores.</summary>
    private sealed class Tables : PlayerSnapshot
    {
        /// <summary>
        /// Both tables share one row type, so renaming a field of U_Box breaks waiting and past
        /// presents alike. The names of these fields are themselves keys of the sample and follow
        /// the same rule as the fields of the rows.
        /// </summary>
        public U_Box[] u_box = [], u_box_history = [];
        /// <summary>
        /// A row carries the step and the remaining loops besides the count, here step 2 with 2
        /// loops left.
        /// </summary>
        public U_Gasha[] u_gasha = [];
        /// <summary>
        /// A row is tied to its parent by gasha_id as well as by its own gasha_box_id, here 3 and
        /// 305, so both names have to last.
        /// </summary>
        public U_GashaBox[] u_gasha_box = [];
        /// <summary>
        /// The sample has pop_up_flag as a JSON boolean and login_cnt as a number, and the field
        /// types must go on accepting these forms.
        /// </summary>
        public U_LoginBonus[] u_login_bonus = [];
        /// <summary>
        /// The one table here whose rows hold a list, approach_item_id_list, which the sample fills
        /// with a single id so that the type of its elements is tried too.
        /// </summary>
        public U_ApproachCount[] u_approach_count = [];
        /// <summary>
        /// The period is stored as the text of a day, 2026-04-08 in the sample, and not as a
        /// number.
        /// </summary>
        public ChallengeProgress[] challenge = [];
        /// <summary>
        /// A single object and not an array of rows, as the braces in the sample show. Turning it
        /// into an array would change the stored form even if the name stayed.
        /// </summary>
        public LoginDays login_days = new();
        /// <summary>
        /// Holds a battle that has begun, with its line-up of six ids and its starting time, so a
        /// renamed field would touch players who are in the middle of one.
        /// </summary>
        public OpenBattle open_battle = new();
        /// <summary>
        /// The type is nested in Likes, but only its field name, number, is in the stored text.
        /// Moving or renaming the type leaves the stored form alone.
        /// </summary>
        public Likes.LastCountedLike likes_seen = new();
        /// <summary>
        /// The sum is kept together with its month, 2026-04 and 2760 in the sample. Without the
        /// month a price couldn't be matched to the time it belongs to.
        /// </summary>
        public PlayMoneyShop.MonthlySpending monthly_charge = new();
        /// <summary>
        /// A row names a contest by card and start, 301 and 1775000000, the same pair that the
        /// sample's row in u_story_card_highest_score has.
        /// </summary>
        public PaidOutContest[] settled_ranking = [];
    }
}

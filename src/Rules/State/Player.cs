using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>The player's profile with all lists of what the player holds.</summary>
    public partial class Player(PlayerState owner) : appSettingBase
    {
        private const int FirstStamina = 5;

        public string? Name;
        public ulong Exp;
        public int Coins;
        public int Diamonds;
        public int PaidDiamonds;
        public int Stamina;
        public long StaminaTimer;
        public int ShoppingPoint;
        public int GoldTicket, SilverTicket, SkillTicket, LevelTicket, BondsTicket;
        public int BoostTicket1, BoostTicket2, BoostTicket3, BoostTicket4;
        public ulong BadgeId;
        public string? Greetings;
        public int Like;
        public ulong HighestScore;
        public int TutorialProgress;
        public bool TutorialGashadecideFlag;
        public string? Birthday;
        public int DeckID;
        public ulong LeaderCharaID, SubCharaID;
        public int TowerDeckID;
        public ulong TowerLeaderCharaID, TowerSubCharaID;
        public UnitSetList UnitSet = new();
        public ulong FavoriteCharaID;
        public UnitList Units = new();
        public UnitOrbList UnitOrbs = new();
        public ItemList Items = new();
        public PrmItemList PrmItems = new();
        public TicketList Tickets = new();
        public TreasureBoxList TreasureBox = new();
        public UnitSkillTicketList UnitSkillTickets = new();
        public EventPointList EventPoint = new();
        public EventShopRewardList EventShopReward = new();
        public ApproachItemList ApproachItem = new();
        public BadgeList Badge = new();
        public StickerList Sticker = new();
        public StickerSetList StickerSet = new();
        public ChainCardList ChainCard = new();
        public ChainCardClearList ChainCardClear = new();
        public ChainUnitSetList ChainUnitSet = new();
        public TowerCardList TowerCard = new();
        public TowerCardClearList TowerCardClear = new();
        public TowerCardClearUnitList TowerCardClearUnit = new();
        public UnitSetTowerList UnitSetTower = new();
        public StickerSetTowerList StickerSetTower = new();
        public ProductList Products = new();
        public U_PartyPoint? PartyPoint;
        public U_PartyDecoItem? PartyDecoItem;
        public U_PartyInviteUnit? PartyInviteUnit;
        public PartyStickerList PartySticker = new();

        /// <summary>A player of whom nothing is known yet.</summary>
        public override void Setup()
        {
            LoadPlayer(new U_Player { player_name = "", greetings = "", birthday = "", stamina = FirstStamina }, true);
            (DeckID, LeaderCharaID, SubCharaID, FavoriteCharaID) = (0, 0, 0, 0);
            Complete();
        }

        public override void Fixup()
        {
            Greetings ??= "";
            Items.Fixup();
        }

        /// <summary>Gives decks and lists that nothing has filled their first content.</summary>
        public void Complete()
        {
            DeckID = DeckID == 0 ? DefaultUnit.Deck : DeckID;
            LeaderCharaID = LeaderCharaID == 0 ? DefaultUnit.Leader : LeaderCharaID;
            SubCharaID = SubCharaID == 0 ? DefaultUnit.Sub : SubCharaID;
            FavoriteCharaID = FavoriteCharaID == 0 ? DefaultUnit.Leader : FavoriteCharaID;
            LoadLists(new PlayerSnapshot(), false);
            LoadParty(new PlayerSnapshot());
        }

        /// <summary>Takes a whole snapshot.</summary>
        public void Load(PlayerSnapshot rows)
        {
            LoadPlayer(rows.u_player, true);
            UnitSet.Setup(rows.u_unit_set, false);
            UnitSetTower.Setup(rows.u_unit_set_tower, false);
            LoadSelectDeck(rows.u_select_deck);
            LoadSelectDeckTower(rows.u_select_deck_tower);
            LoadUnitFavorite(rows.u_unit_favorite);
            LoadLists(rows, false);
            LoadParty(rows);
        }

        /// <summary>Takes the profile. The next point of stamina comes when the row says.</summary>
        public void LoadPlayer(U_Player? row, bool isUpdateCoin)
        {
            if (row is null)
            {
                return;
            }

            Coins = isUpdateCoin ? row.coin : Coins;
            (Diamonds, PaidDiamonds, ShoppingPoint) = (row.free_dia, row.dia, row.shopping_point);
            Stamina = row.stamina + row.stamina_over;
            StaminaTimer = StartOfStamina(row.stamina_next_recovery_time).ToBinary();
            (GoldTicket, SilverTicket, SkillTicket) = (row.gold_ticket, row.silver_ticket, row.skill_ticket);
            (LevelTicket, BondsTicket) = (row.level_ticket, row.bonds_ticket);
            (BoostTicket1, BoostTicket2) = (row.boost_ticket_1, row.boost_ticket_2);
            (BoostTicket3, BoostTicket4) = (row.boost_ticket_3, row.boost_ticket_4);
            (Name, Greetings, Birthday) = (row.player_name, row.greetings, row.birthday);
            (BadgeId, Like, HighestScore) = (row.equip_badge_id, row.like, row.highest_score);
            (TutorialProgress, TutorialGashadecideFlag) = (row.tutorial_progress, row.tutorial_gashadecide_flag);
        }

        /// <summary>Takes over what screens have changed ahead of the server.</summary>
        public void SetData(PlayerData data, bool save_chara_id)
        {
            (Exp, Coins, Diamonds, PaidDiamonds) = (data.Exp, data.Coins, data.Diamonds, data.PaidDiamonds);
            (Stamina, StaminaTimer) = (data.Stamina, data.StaminaTimer.ToBinary());
            (ShoppingPoint, GoldTicket, SilverTicket) = (data.ShoppingPoint, data.GoldTicket, data.SilverTicket);
            (SkillTicket, LevelTicket, BondsTicket) = (data.SkillTicket, data.LevelTicket, data.BondsTicket);
            (BoostTicket1, BoostTicket2) = (data.BoostTicket1, data.BoostTicket2);
            (BoostTicket3, BoostTicket4) = (data.BoostTicket3, data.BoostTicket4);
            (BadgeId, Greetings, Like, HighestScore) = (data.BadgeId, data.Greetings, data.Like, data.HighestScore);
            (TutorialProgress, TutorialGashadecideFlag) = (data.TutorialProgress, data.TutorialGashadecideFlag);
            if (save_chara_id)
            {
                (DeckID, LeaderCharaID, SubCharaID) = (data.DeckID, data.LeaderCharaID, data.SubCharaID);
            }
        }

        /// <summary>Selects a deck; its units follow if the deck is known.</summary>
        public void LoadSelectDeck(U_SelectDeck? row)
        {
            DeckID = row?.deck_id ?? DeckID;
            if (UnitSet.Find(DeckID) is { } deck)
            {
                (LeaderCharaID, SubCharaID) = (deck.leader_unit_id, deck.sub_unit_id);
            }
        }

        /// <inheritdoc cref="LoadSelectDeck"/>
        public void LoadSelectDeckTower(U_SelectDeck? row)
        {
            TowerDeckID = row?.deck_id ?? TowerDeckID;
            if (UnitSetTower.Find(TowerDeckID) is { } deck)
            {
                (TowerLeaderCharaID, TowerSubCharaID) = (deck.leader_unit_id, deck.sub_unit_id);
            }
        }

        public void LoadUnitFavorite(U_UnitFavorite? row) => FavoriteCharaID = row?.unit_id ?? FavoriteCharaID;

        /// <summary>Takes the lists of owned things that a reply brings.</summary>
        public void LoadLists(PlayerSnapshot rows, bool add)
        {
            LoadUnits(rows.u_unit, add);
            UnitOrbs.Setup(rows.u_unit_orb, add);
            UnitSkillTickets.Setup(rows.u_unit_skill_ticket, add);
            Items.Setup(rows.u_item, add);
            PrmItems.Setup(rows.u_prm_item, add);
            Tickets.Setup(rows.u_gasha_ticket, add);
            TreasureBox.Setup(rows.u_treasure_box, add);
            EventPoint.Setup(rows.u_event_point, add);
            EventShopReward.Setup(rows.u_event_shop_reward, add);
            ApproachItem.Setup(rows.u_approach_item, add);
            Badge.Setup(rows.u_badge, add);
            Sticker.Setup(rows.u_sticker, add);
            StickerSet.Setup(rows.u_sticker_set, add);
            StickerSetTower.Setup(rows.u_sticker_set_tower, add);
            Products.Setup(rows.u_product);
            LoadCards(rows, add);
        }

        public void LoadUnits(U_Unit[]? rows, bool add)
        {
            if (Units.Setup(rows, add))
            {
                owner.Guide.SetOnce(SpotTutorial.Id.BeginnersGuideUnits);
            }

            Units.Fixup(owner.Master.CharacterDatabase);
        }

        public void LoadTowerCard(U_TowerCard[]? rows, bool add) =>
            TowerCard.Setup(rows, add, TowerCardClear, owner.Master.StoryCardDatabase);

        /// <summary>The party's records; its point card stays where a reply lacks it.</summary>
        public void LoadParty(PlayerSnapshot rows)
        {
            PartyPoint = rows.u_party_point ?? PartyPoint;
            LoadPartyDecoItem(rows.u_party_deco_item);
            LoadPartyInviteUnit(rows.u_party_invite_unit);
            PartySticker.Setup(rows.u_party_sticker);
        }

        public void LoadPartyDecoItem(U_PartyDecoItem? row) => PartyDecoItem = row ?? new U_PartyDecoItem();

        public void LoadPartyInviteUnit(U_PartyInviteUnit? row) =>
            PartyInviteUnit = row is null ? new U_PartyInviteUnit() : new U_PartyInviteUnit(row);

        private void LoadCards(PlayerSnapshot rows, bool add)
        {
            ChainCard.Setup(rows.u_chain_card, add);
            ChainCardClear.Setup(rows.u_chain_card_clear, add);
            ChainUnitSet.Setup(rows.u_chain_unit_set);
            TowerCardClear.Setup(rows.u_tower_card_clear, add);
            TowerCardClearUnit.Setup(rows.u_tower_card_clear_unit, add);
            LoadTowerCard(rows.u_tower_card, add);
        }

        private DateTime StartOfStamina(int nextRecovery) =>
            owner.Now.AddSeconds(nextRecovery - owner.Master.GlobalSettings.StaminaRecoveryTime);
    }
}

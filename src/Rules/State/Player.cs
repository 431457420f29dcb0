namespace Rokkaku.Rules.State;

/// <summary>The player's profile, decks and most of what the player owns. Rooms have tables of their own.</summary>
public class Player(PlayerState owner) : appSettingBase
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

    /// <summary>Fills in the values of a new player, until the server's rows arrive.</summary>
    public override void Setup()
    {
        LoadPlayer(new U_Player { player_name = "", greetings = "", birthday = "", stamina = FirstStamina });
        (DeckID, LeaderCharaID, SubCharaID, FavoriteCharaID) = (0, 0, 0, 0);
        (TowerDeckID, TowerLeaderCharaID, TowerSubCharaID) = (0, 0, 0);
        // The server's rows remove nothing from these two lists, so the entries of another player would stay.
        (Products, ChainUnitSet) = (new(), new());
        FillDefaultsAndClearProgress();
    }

    public override void Fixup()
    {
        Greetings ??= "";
        Items.Fixup();
    }

    /// <summary>
    /// Fills in what a new player has, where it is missing: the selected deck, the leader, the partner, the favourite character and the lists. Also
    /// clears the battles won in chains, the completed climbs of towers, the pairs that have won there, and the party's guests and decoration.
    /// </summary>
    public void FillDefaultsAndClearProgress()
    {
        DeckID = DeckID == 0 ? PlayerState.DefaultUnit.Deck : DeckID;
        LeaderCharaID = LeaderCharaID == 0 ? PlayerState.DefaultUnit.Leader : LeaderCharaID;
        SubCharaID = SubCharaID == 0 ? PlayerState.DefaultUnit.Sub : SubCharaID;
        FavoriteCharaID = FavoriteCharaID == 0 ? PlayerState.DefaultUnit.Leader : FavoriteCharaID;
        owner.Apply(new PlayerSnapshot(), ApplyMode.Replace);
    }

    /// <summary>Stores the player's row of a reply: money, tickets, stamina, profile and tutorial progress.</summary>
    public void LoadPlayer(U_Player? row)
    {
        if (row is null) return;

        (Coins, Diamonds, PaidDiamonds, ShoppingPoint) = (row.coin, row.free_dia, row.dia, row.shopping_point);
        Stamina = row.stamina + row.stamina_over;
        StaminaTimer = GetStaminaRecoveryStart(row.stamina_next_recovery_time).ToBinary();
        (GoldTicket, SilverTicket, SkillTicket) = (row.gold_ticket, row.silver_ticket, row.skill_ticket);
        (LevelTicket, BondsTicket) = (row.level_ticket, row.bonds_ticket);
        (BoostTicket1, BoostTicket2) = (row.boost_ticket_1, row.boost_ticket_2);
        (BoostTicket3, BoostTicket4) = (row.boost_ticket_3, row.boost_ticket_4);
        (Name, Greetings, Birthday) = (row.player_name, row.greetings, row.birthday);
        (BadgeId, Like, HighestScore) = (row.equip_badge_id, row.like, row.highest_score);
        (TutorialProgress, TutorialGashadecideFlag) = (row.tutorial_progress, row.tutorial_gashadecide_flag);
    }

    /// <summary>Stores decks. Then updates the player's leader and partner, as the selected deck may have changed.</summary>
    public void LoadUnitSet(U_UnitSet[]? rows, bool add)
    {
        UnitSet.Setup(rows, add);
        LoadSelectDeck(null);
    }

    /// <summary>Stores decks for towers. Then updates the player's leader and partner for towers, as the selected deck may have changed.</summary>
    public void LoadUnitSetTower(U_UnitSet[]? rows, bool add)
    {
        UnitSetTower.Setup(rows, add);
        LoadSelectDeckTower(null);
    }

    /// <summary>Selects a deck. If the deck is known, the player's leader and partner become those of the deck.</summary>
    public void LoadSelectDeck(U_SelectDeck? row)
    {
        DeckID = row?.deck_id ?? DeckID;
        if (UnitSet.Find(DeckID) is { } deck) (LeaderCharaID, SubCharaID) = (deck.leader_unit_id, deck.sub_unit_id);
    }

    /// <summary>Selects a deck for towers. If the deck is known, the player's leader and partner for towers become those of the deck.</summary>
    public void LoadSelectDeckTower(U_SelectDeck? row)
    {
        TowerDeckID = row?.deck_id ?? TowerDeckID;
        if (UnitSetTower.Find(TowerDeckID) is { } deck) (TowerLeaderCharaID, TowerSubCharaID) = (deck.leader_unit_id, deck.sub_unit_id);
    }

    /// <summary>
    /// Returns the deck for a battle on a card. Towers have their own decks, once the player has selected one. Each chain has its own pair, from the
    /// time the player chooses one until the player resets the chain. But event chains use the ordinary deck.
    /// </summary>
    public U_UnitSet DeckFor(StoryCardInfo card) =>
        card.IsTowerCard && TowerLeaderCharaID != 0 ? new(TowerDeckID, TowerLeaderCharaID, TowerSubCharaID)
        : card.IsChainBattle && ChainUnitSet.Find(card.Id) is { leader_unit_id: not 0 } pair ? new(DeckID, pair.leader_unit_id, pair.sub_unit_id)
        : new(DeckID, LeaderCharaID, SubCharaID);

    /// <summary>Returns the decks for towers, or the ordinary ones.</summary>
    public UnitSetList UnitSets(bool is_tower) => is_tower ? UnitSetTower : UnitSet;

    /// <summary>Returns the stickers on the decks for towers, or on the ordinary ones.</summary>
    public StickerSetList StickerSets(bool is_tower) => is_tower ? StickerSetTower : StickerSet;

    /// <summary>Whether the player already has a thing that can only be owned once, like furniture or a sticker.</summary>
    public bool OwnsUniqueReward(RewardInfo thing) => thing.RewardType switch
    {
        RewardTypeId.Item => Items.GetAll().Contains((int)thing.MiscId),
        RewardTypeId.PremiumItem => PrmItems.GetAll().Contains((int)thing.MiscId),
        RewardTypeId.Badge => Badge.Find(thing.MiscId) is not null,
        RewardTypeId.Sticker => Sticker.Find((long)thing.MiscId) is not null,
        _ => false,
    };

    public void LoadUnitFavorite(U_UnitFavorite? row) => FavoriteCharaID = row?.unit_id ?? FavoriteCharaID;

    private DateTime GetStaminaRecoveryStart(int nextRecovery) =>
        owner.UtcNow.AddSeconds(nextRecovery - owner.Master.GlobalSettings.StaminaRecoveryTime);
}

/*
 * Pairs table ids with the methods that fill them, bound to the given MasterDatabase. Building a
 * list loads nothing; MasterDatabase.FillTables later walks the sent tables and then the text
 * tables. For each entry it offers the reply to the second method, and if that is missing or
 * returns false, it passes the text named by AssetName to the first. FillTables goes by position
 * and doesn't read Prerequisites, so an entry must stand below the tables it names.
 */
using Id = Rokkaku.Rules.MasterData.MasterTableId;

namespace Rokkaku.Rules.MasterData;

/// <summary>Lists master tables so that each one follows those that it needs.</summary>
public static class MasterTableList
{
    /// <summary>Returns the tables that are filled from a <see cref="MasterReply"/>. The client can also read them from text files.</summary>
    public static IReadOnlyList<MasterDataSetupInfo> ListSentTables(MasterDatabase data) =>
    [
        .. ListCharacterTables(data.CharacterDatabase), .. ListBattleTables(data),
        .. ListCardTables(data.StoryCardDatabase), .. ListItemTables(data)
    ];

    /// <summary>Returns the tables that only exist as text files: texts, talks, motions and plays.</summary>
    public static IReadOnlyList<MasterDataSetupInfo> ListTextFileTables(MasterDatabase data)
    {
        // The null in each entry means that there is no reply to try, so FillTables goes straight
        // to the text. If it was given no source of texts, or the source returns null, the table
        // isn't set up. TextCommon is the one whose file name gets a suffix: TextCommonJPN.
        var characters = data.CharacterDatabase;
        return
        [
            new(Id.TextCommon, data.TextDatabase.SetupCommon, null),
            new(Id.CharaTalkPattern, characters.Talks.SetupTalkPattern, null),
            new(Id.CharaBondsTalk, characters.Talks.SetupBondsTalk, null),
            new(Id.CharaAnimationData, characters.SetupCharacterAnimationTable, null),
            new(Id.APRVoiceText, characters.Talks.SetupApproachTalk, null),
            new(Id.PremiumTalkPattern, characters.Talks.SetupPremiumTalkPattern, null),
            new(Id.PremiumBondsTalk, characters.Talks.SetupPremiumBondsTalk, null),
            new(Id.CharacterBattleTalk, characters.Talks.SetupBattleTalk, null),
            new(Id.EnemyBattleTalk, characters.Talks.SetupEnemyBattleTalk, null),
            new(Id.TheaterText, characters.Talks.SetupCinemaTalkData, null),
            new(Id.TheaterParam, characters.Talks.SetupCinemaData, null),
        ];
    }

    /// <summary>
    /// The same method name appears twice in an entry because it has two overloads: the compiler
    /// picks the one that takes a string for the text and the one that takes a MasterReply and
    /// returns bool for the reply. CharacterDatabase names six prerequisites and therefore follows
    /// the experience and skill tables. Units are linked to their skills only later, in
    /// MasterDatabase.FinishSetup.
    /// </summary>
    private static MasterDataSetupInfo[] ListCharacterTables(CharacterDatabase data) =>
    [
        new(Id.CharaNameTable, data.SetupName, data.SetupName),
        new(Id.CharaAttrTable, data.SetupAttr, data.SetupAttr),
        new(Id.CharaExpTable, data.Levels.SetupExp, data.Levels.SetupExp),
        new(Id.CharaSecondrankOpentable, data.Levels.SetupSecondrankOpentable, data.Levels.SetupSecondrankOpentable),
        new(Id.CharaSecondrankType, data.Levels.SetupSecondrankType, data.Levels.SetupSecondrankType),
        new(Id.SkillSetDatabase, data.Skills.SetupSkills, data.Skills.SetupSkills),
        new(Id.PassiveSkillSetDatabase, data.Skills.SetupPassiveSkills, data.Skills.SetupPassiveSkills),
        new(Id.LeaderSkillSetDatabase, data.Skills.SetupLeaderSkills, data.Skills.SetupLeaderSkills),
        new(Id.SkillExpTable, data.Skills.SetupSkillExp, data.Skills.SetupSkillExp),
        new(Id.ApproachExpTable, data.Affection.SetupApproachExp, data.Affection.SetupApproachExp),
        new(Id.CharacterDatabase, data.SetupUnit, data.SetupUnit,
            Id.CharaExpTable, Id.SkillSetDatabase, Id.PassiveSkillSetDatabase, Id.LeaderSkillSetDatabase,
            Id.SkillExpTable, Id.ApproachExpTable),
        new(Id.PieceTypeDatabase, data.Enemies.SetupPieces, data.Enemies.SetupPieces),
        new(Id.EnemyRuleSetTable, data.Enemies.SetupEnemyRule, data.Enemies.SetupEnemyRule),
        new(Id.EnemyDatabase, data.Enemies.SetupEnemy, data.Enemies.SetupEnemy),
        new(Id.EnemyLvToHPTable, data.Enemies.SetupEnemyHP, data.Enemies.SetupEnemyHP),
    ];

    /// <summary>
    /// Shapes have a table of their own; the eight score entries all fill BattleDatabase and differ
    /// in their file and, for two of them, in the sub-table name that goes with the text.
    /// </summary>
    private static MasterDataSetupInfo[] ListBattleTables(MasterDatabase data) =>
    [
        new(Id.ShapeDatabase, data.ShapeDatabase.SetupList, data.ShapeDatabase.SetupList),
        MakeScoreTableSetup(data, Id.ScoreCoefficients),
        MakeScoreTableSetup(data, Id.ScoreMatchNumBonusTable),
        MakeScoreTableSetup(data, Id.ScoreSameSizeBonusTable),
        MakeScoreTableSetup(data, Id.ScoreSizeBonusTable),
        MakeScoreTableSetup(data, Id.CoinChainTable),
        MakeScoreTableSetup(data, Id.CoinShapeBonusTable, "ShapeCoinBonus"),
        MakeScoreTableSetup(data, Id.ComboBonusTable, "ComboBonusTable"),
        MakeScoreTableSetup(data, Id.OverKillTimeTable),
    ];

    /// <summary>
    /// The text overload of SetupScore takes a second argument, so a lambda is needed to bind
    /// subTable. The reply overload fits as it is, but learns neither table nor subTable: it gets
    /// the whole reply again for each score entry, and must cope with being called repeatedly. When
    /// it returns false, that entry falls back to its own text file.
    /// </summary>
    private static MasterDataSetupInfo MakeScoreTableSetup(MasterDatabase data, MasterTableId table, string subTable = "") =>
        new(table, text => data.BattleDatabase.SetupScore(text, subTable), data.BattleDatabase.SetupScore);

    /// <summary>
    /// Missions come first, since the story cards, score attacks and bonus units name them as
    /// prerequisites. The card tables then form a chain: story, bingo, chain, tower. Each waits for
    /// the one before, so a new kind of card has to be placed in that chain with care, and its
    /// prerequisite set to match.
    /// </summary>
    private static MasterDataSetupInfo[] ListCardTables(StoryCardDatabase data) =>
    [
        new(Id.MissionDatabase, data.SetupMission, data.SetupMission),
        new(Id.StoryCardDatabase, data.SetupStoryCard, data.SetupStoryCard, Id.MissionDatabase),
        new(Id.BingoCardTable, data.SetupBingoCard, data.SetupBingoCard, Id.StoryCardDatabase),
        new(Id.ChainCardTable, data.SetupChainCard, data.SetupChainCard, Id.BingoCardTable),
        new(Id.TowerCardTable, data.SetupTowerCard, data.SetupTowerCard, Id.ChainCardTable),
        new(Id.ScoreAttackTable, data.SetupScoreAttack, data.SetupScoreAttack, Id.MissionDatabase),
        new(Id.BonusUnitTable, data.SetupBonusUnit, data.SetupBonusUnit, Id.MissionDatabase),
    ];

    /// <summary>
    /// None of these entries names a prerequisite, so they declare no order among themselves. They
    /// fill several databases, not only ItemDatabase: rewards, products, exploring, the mansion and
    /// the global settings are here too.
    /// </summary>
    private static MasterDataSetupInfo[] ListItemTables(MasterDatabase data)
    {
        var (items, rewards) = (data.ItemDatabase, data.RewardDatabase);
        return
        [
            new(Id.ItemDatabase, items.SetupItems, items.SetupItems),
            new(Id.TicketDatabase, items.SetupTicket, items.SetupTicket),
            new(Id.ApproachItemTable, items.SetupApproachItem, items.SetupApproachItem),
            new(Id.BadgeTable, items.SetupBadge, items.SetupBadge),
            new(Id.StickerTable, items.SetupSticker, items.SetupSticker),
            new(Id.PartyDecoItemTable, items.SetupPartyDecoItem, items.SetupPartyDecoItem),
            new(Id.ProductDatabase, data.ProductDatabase.SetupProduct, data.ProductDatabase.SetupProduct),
            new(Id.RewardDatabase, rewards.SetupReward, rewards.SetupReward),
            new(Id.TreasureBoxDatabase, rewards.SetupTreasureBox, rewards.SetupTreasureBox),
            new(Id.EventPointDatabase, rewards.SetupEventPoint, rewards.SetupEventPoint),
            new(Id.ExploreTable, data.ExploreDatabase.SetupExplore, data.ExploreDatabase.SetupExplore),
            new(Id.ExploreRewardTable, data.ExploreDatabase.SetupExploreReward, data.ExploreDatabase.SetupExploreReward),
            new(Id.MansionExpTable, data.MansionDatabase.SetupExp, data.MansionDatabase.SetupExp),
            new(Id.GlobalSettings, data.GlobalDatabase.SetupList, data.GlobalDatabase.SetupList),
        ];
    }
}

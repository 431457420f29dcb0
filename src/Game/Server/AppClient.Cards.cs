/*
 * Gives static access to card progress, which lies in two places: AppSettings holds the current
 * card, mission progress, enemies and scores, while PlayerSettings holds the chain and tower
 * tables. The methods keep no state of their own and hand their arguments on, so a change made
 * here is a change to those shared tables. The Load methods pass on rows that may be null, and
 * _add goes unchanged to the table that is being loaded. Overloads that take a StoryCardInfo work
 * out the ids and then use the same path as those that take numbers.
 */
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>The player's progress on story cards, chains and towers.</summary>
public sealed partial class AppClient
{
    public static int GetCurrentStoryCardId() => AppSettings.GetCurrentStoryCardId();

    public static int GetCurrentStoryCardMissionId() => AppSettings.GetCurrentStoryCardMissionId();

    /// <summary>
    /// The mission isn't chosen by the caller: the player's progress on this card decides which one
    /// becomes current.
    /// </summary>
    public static void SetCurrentStoryCard(StoryCardInfo card) =>
        SetCurrentStoryCard(card.Id, AppSettings.Progress.Cards.GetCurrentMissionId(card));

    /// <summary>
    /// Card and mission are stored together as one array, the card first, so whoever reads
    /// CurrentStorycard depends on this order.
    /// </summary>
    public static void SetCurrentStoryCard(int card_id, int mission_id) => AppSettings.CurrentStorycard = [card_id, mission_id];

    public static MissionProgress? GetMissionProgress(int card_id, int mission_id) => AppSettings.GetMissionProgress(card_id, mission_id);

    /// <summary>
    /// A mission without a story card is looked up under card 0 instead of throwing.
    /// </summary>
    public static MissionProgress? GetMissionProgress(MissionInfo mission) => GetMissionProgress(mission.storyCard?.Id ?? 0, mission.MissionId);

    public static MissionProgress[] GetMissionProgressAll(StoryCardInfo card) => AppSettings.missionProgressTable.FindDataAll(card.Id);

    public static void SetMissionProgress(MissionProgress progress) => AppSettings.SetMissionProgress(progress);

    /// <summary>
    /// The second number is a loop count, not the mission id that GetMissionProgress takes. Both
    /// are int, so the compiler doesn't notice a mix-up.
    /// </summary>
    public static void RemoveMissionProgress(int card_id, int loop_count) => AppSettings.missionProgressTable.RemoveData(card_id, loop_count);

    public static void ResetMissionProgress() => AppSettings.ResetMissionProgress();

    public static void LoadMissionProgress(U_BingCard[]? u_bingcard, bool _add) => AppSettings.LoadMissionProgress(u_bingcard, _add);

    /// <summary>
    /// The same tower rows also feed LoadPlayerTowerCard, which fills a different table. Neither of
    /// the two methods calls the other, so a caller that needs both tables up to date calls both.
    /// </summary>
    public static void LoadMissionProgress(U_TowerCard[]? u_tower_card, bool _add) => AppSettings.LoadMissionProgress(u_tower_card, _add);

    public static StoryCardEnemy? GetStoryCardEnemy(int card_id) => AppSettings.storycardEnemyTable.FindData(card_id);

    /// <summary>
    /// The key is the card alone, without a mission, unlike the scores and the mission progress.
    /// </summary>
    public static void SetStoryCardEnemy(int card_id, ulong enemy_id) => AppSettings.storycardEnemyTable.SetData(card_id, enemy_id);

    public static void ResetStoryCardEnemy() => AppSettings.storycardEnemyTable.ResetData();

    public static void LoadStoryCardScore(U_StoryCardScore[]? u_story_card_highest_score) => AppSettings.storycardScoreTable.Load(u_story_card_highest_score);

    /// <summary>
    /// A score given for a whole card is kept under its first mission. GetStoryCardScoreInfo picks
    /// the mission in the same way, so both must keep using FirstMissionOf, or a stored score is no
    /// longer found.
    /// </summary>
    public static void SetStoryCardScore(StoryCardInfo card, ulong score) => SetStoryCardScore(card.Id, FirstMissionOf(card), score);

    public static void SetStoryCardScore(int card_id, int mission_id, ulong score) => AppSettings.storycardScoreTable.SetData(card_id, mission_id, score);

    public static StoryCardScoreInfo? GetStoryCardScoreInfo(StoryCardInfo card) => GetStoryCardScoreInfo(card.Id, FirstMissionOf(card));

    public static StoryCardScoreInfo? GetStoryCardScoreInfo(int card_id, int mission_id) => AppSettings.GetStoryCardScoreInfo(card_id, mission_id);

    /// <summary>
    /// Gives 0 both for a card without a score and for a score of 0. Where the difference matters,
    /// ask GetStoryCardScoreInfo, which gives null when there is no entry.
    /// </summary>
    public static ulong GetStoryCardScore(StoryCardInfo card) => GetStoryCardScoreInfo(card)?.highest_score ?? 0;

    public static ulong GetStoryCardScore(int card_id, int mission_id) => GetStoryCardScoreInfo(card_id, mission_id)?.highest_score ?? 0;

    public static void LoadPlayerChainCard(U_ChainCard[]? u_chain_card, bool _add) => PlayerSettings.ChainCard.Setup(u_chain_card, _add);

    public static ChainCardInfo[] GetPlayerChainCardAll() => PlayerSettings.ChainCard.GetAll();

    public static ChainCardInfo? GetPlayerChainCard(int chain_card_id) => PlayerSettings.ChainCard.Find(chain_card_id);

    /// <summary>
    /// Asked of AppSettings, although the chain cards themselves lie in PlayerSettings; the same
    /// goes for GetPlayerChainCardClearCount.
    /// </summary>
    public static int GetPlayerChainCardMaxClearCount(int chain_card_id) => AppSettings.GetPlayerChainCardMaxClearCount(chain_card_id);

    public static void LoadPlayerChainCardClear(U_ChainCardClear[]? u_chain_card_clear, bool _add) => PlayerSettings.ChainCardClear.Setup(u_chain_card_clear, _add);

    public static ChainCardClearInfo[] GetPlayerChainCardClearAll() => PlayerSettings.ChainCardClear.GetAll();

    public static ChainCardClearInfo[] GetPlayerChainCardClear(int chain_card_id) => PlayerSettings.ChainCardClear.Find(chain_card_id);

    public static int GetPlayerChainCardClearCount(int chain_card_id) => AppSettings.GetPlayerChainCardClearCount(chain_card_id);

    /// <summary>
    /// Has no _add, unlike the loaders of chain cards and their clears, so a caller can't ask here
    /// for rows to be added.
    /// </summary>
    public static void LoadPlayerChainUnitSet(U_ChainUnitSet[]? u_chain_unit_set) => PlayerSettings.ChainUnitSet.Setup(u_chain_unit_set);

    public static Rules.State.ChainUnitSetInfo[] GetPlayerChainUnitSetAll() => PlayerSettings.ChainUnitSet.GetAll();

    public static Rules.State.ChainUnitSetInfo? GetPlayerChainUnitSet(int chain_card_id) => PlayerSettings.ChainUnitSet.Find(chain_card_id);

    /// <summary>
    /// Needs more than the rows: the table of clears and the story card database are handed over
    /// too, so the master data must be there before tower cards are loaded.
    /// </summary>
    public static void LoadPlayerTowerCard(U_TowerCard[]? u_tower_card, bool _add) => PlayerSettings.TowerCard.Setup(u_tower_card, _add, PlayerSettings.TowerCardClear, AppSettings.Master.StoryCardDatabase);

    public static TowerCardInfo[] GetPlayerTowerCardAll() => PlayerSettings.TowerCard.GetAll();

    public static TowerCardInfo[] GetPlayerTowerCard(int tower_card_id) => PlayerSettings.TowerCard.Find(tower_card_id);

    /// <summary>
    /// Card and mission together give one entry or null, while the card alone gives an array.
    /// </summary>
    public static TowerCardInfo? GetPlayerTowerCard(int tower_card_id, int tower_card_mission_id) => PlayerSettings.TowerCard.Find(tower_card_id, tower_card_mission_id);

    public static void LoadPlayerTowerCardClear(U_TowerCardClear[]? u_tower_card_clear, bool _add) => PlayerSettings.TowerCardClear.Setup(u_tower_card_clear, _add);

    public static TowerCardClearInfo[] GetPlayerTowerCardClearAll() => PlayerSettings.TowerCardClear.GetAll();

    /// <summary>
    /// Clears are looked up by u_tower_card_id, whereas GetPlayerTowerCard takes a tower_card_id.
    /// Both are int, so the compiler accepts one in place of the other.
    /// </summary>
    public static TowerCardClearInfo[] GetPlayerTowerCardClear(int u_tower_card_id) => PlayerSettings.TowerCardClear.Find(u_tower_card_id);

    public static TowerCardClearInfo? GetPlayerTowerCardClear(int u_tower_card_id, int loop_count) => PlayerSettings.TowerCardClear.Find(u_tower_card_id, loop_count);

    /// <summary>
    /// Addresses just the table of clears. The units of that loop lie in a table of their own and
    /// are removed by RemovePlayerTowerCardClearUnit with the same two numbers.
    /// </summary>
    public static void RemovePlayerTowerCardClear(int u_tower_card_id, int loop_count) => PlayerSettings.TowerCardClear.Remove(u_tower_card_id, loop_count);

    /// <summary>The loop to play next.</summary>
    public static int GetPlayerTowerCardLoopCount(int u_tower_card_id) => AppSettings.GetPlayerTowerCardLoopCount(u_tower_card_id);

    public static void LoadPlayerTowerCardClearUnit(U_TowerCardClearUnit[]? u_tower_card_clear_unit, bool _add) =>
        PlayerSettings.TowerCardClearUnit.Setup(u_tower_card_clear_unit, _add);

    public static TowerCardClearUnitInfo[] GetPlayerTowerCardClearUnit(int u_tower_card_id) => PlayerSettings.TowerCardClearUnit.Find(u_tower_card_id);

    public static TowerCardClearUnitInfo[] GetPlayerTowerCardClearUnit(int u_tower_card_id, int loop_count) =>
        PlayerSettings.TowerCardClearUnit.Find(u_tower_card_id, loop_count);

    public static void RemovePlayerTowerCardClearUnit(int u_tower_card_id, int loop_count) => PlayerSettings.TowerCardClearUnit.Remove(u_tower_card_id, loop_count);

    /// <summary>
    /// Gives 0 if the list of missions is missing or empty. If the first entry has the MissionId
    /// 301, the result is 301, whatever follows it.
    /// </summary>
    private static int FirstMissionOf(StoryCardInfo card) => card.MissionIds?.FirstOrDefault()?.MissionId ?? 0;
}

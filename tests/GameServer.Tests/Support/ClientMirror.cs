/*
 * A second copy of a player's state is kept here and compared with what the server would send to a
 * new session. The constructor fills the master tables and loads the player once. After that Begin
 * takes in the reply to a battle's start and Finish the reply to its end, in this order, and
 * Finish also does the counting that the client does by itself. AssertEqualsSnapshot loads a fresh
 * state from the server and compares both as text, so a difference means that replies and stored
 * tables have drifted apart.
 */
using System.Text.Json.Nodes;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>A player's tables as the client keeps them: loaded once, then changed only by replies and by the client's own counting.</summary>
internal sealed class ClientMirror
{
    private readonly TestClient client;
    private readonly TestClock clock;
    /// <summary>
    /// Shared by State and each fresh state that Load makes, so both sides of a comparison look up
    /// the same content.
    /// </summary>
    private readonly MasterDatabase master = new();

    public ClientMirror(TestClient client, TestClock clock)
    {
        (this.client, this.clock) = (client, clock);
        // The master tables must be filled before Load, because a PlayerState is built on them.
        master.FillTables(RecordSerializer.Read<MasterReply>(client.AskTables().ToJsonString())!);
        State = Load();
    }

    /// <summary>
    /// The object stays the same for the life of the mirror, while its contents change. Tests may
    /// write to it, as Fighter.Win does with the stamina.
    /// </summary>
    public PlayerState State { get; }

    private PlayerStoryProgress Cards => State.Progress.Cards;

    /// <summary>The permanent story cards, in the order in which they are offered.</summary>
    public IEnumerable<StoryCardInfo> Story => master.StoryCardDatabase.GetCardAll().Where(card => card.IsPermanent);

    /// <summary>
    /// The id must exist in the loaded master tables, since a missing card isn't reported here.
    /// </summary>
    public StoryCardInfo CardOf(int id) => master.StoryCardDatabase.GetCardById(id)!;

    /// <summary>Returns the step that the client would play next.</summary>
    public MissionIndex StepOf(StoryCardInfo card) => card.MissionIds![Math.Max(0, Cards.GetProgress(card).mission_idx)];

    /// <summary>
    /// Depends on the loop as well as on the enemy and its level, so for a tower it has to be asked
    /// before Finish can move the loop on.
    /// </summary>
    public ulong HealthOf(StoryCardInfo card, MissionIndex step) =>
        master.CharacterDatabase.Enemies.GetEnemyHP(
            master.CharacterDatabase.Enemies.GetEnemyData(step.EnemyId)!, step.EnemyLevel, card, LoopOf(card.Id));

    public int LoopOf(int tower) => State.player.TowerCardClear.GetNextLoop(tower);

    /// <summary>Selects the card, and takes in the reply with what the battle has cost.</summary>
    public void Begin(StoryCardInfo card, JsonObject reply)
    {
        // The selection is a pair of card id and mission id. It is set before the reply is
        // applied, so the step is the one that the mirror knew when the battle began.
        State.CurrentStorycard = [card.Id, StepOf(card).MissionId];
        State.Apply(RecordSerializer.Read<BattleStartRequest.Response>(reply.ToJsonString())!);
    }

    /// <summary>
    /// The order matters: the reply's rows come first, the client's own counting works on top of
    /// them, and the missions are set up last, when the new selection is known.
    /// </summary>
    public void Finish(StoryCardInfo card, BattleResultData result, JsonObject reply)
    {
        result.RushCoin = BattleRewardCalculator.RushCoinsOf(master.BattleDatabase.GetScoreConfig(), result.ChainInfo, result.ShapeInfo);
        // Taken out before the rows are read, so the mirror doesn't learn of cleared bingo lines
        // from this reply.
        reply.Remove("u_bingcard_clear");
        var rows = RecordSerializer.Read<PlayerSnapshot>(reply.ToJsonString())!;
        State.Apply(rows);
        Count(card, result, rows);
        // The server decides what is selected next, so the reply must contain u_story_card_set.
        // After the last step of a card this can already be the next card.
        State.CurrentStorycard = [rows.u_story_card_set!.story_card_id, rows.u_story_card_set.mission_id];
        Cards.SetupMissions();
    }

    /// <summary>Returns the best score that the client shows for a contest.</summary>
    public ulong BestOf(StoryCardInfo card) =>
        State.Progress.StateAccess.GetStoryCardScoreInfo(card.Id, card.MissionIds![0].MissionId)?.highest_score ?? 0;

    /// <summary>Checks that a new session would load the same tables.</summary>
    public void AssertEqualsSnapshot() => AssertEqualsSnapshot(State);

    /// <param name="state">The tables that a client has kept.</param>
    public void AssertEqualsSnapshot(PlayerState state)
    {
        var fresh = Load();
        // Copied from the kept state, so that the timer can't make the two descriptions differ.
        fresh.player.StaminaTimer = state.player.StaminaTimer;
        // The number of presents and their hash aren't in the snapshot. Other replies bring them.
        (fresh.UnclaimedRewardCounts.PresentBoxCount, fresh.UnclaimedRewardCounts.PresentBoxHash) =
            (state.UnclaimedRewardCounts.PresentBoxCount, state.UnclaimedRewardCounts.PresentBoxHash);
        Assert.Equal(Describe(fresh), Describe(state));
    }

    /// <summary>
    /// Bingo and tower rows are taken whole from the reply, chain cards and score attacks are left
    /// alone, and the remaining cards are counted locally by CountStep.
    /// </summary>
    private void Count(StoryCardInfo card, BattleResultData result, PlayerSnapshot rows)
    {
        if (card.IsBingoCard) State.missionProgressTable.Load(rows.u_bingcard, true, master.StoryCardDatabase);
        else if (card.IsTowerCard) State.missionProgressTable.Load(rows.u_tower_card, true, master.StoryCardDatabase);
        else if (!card.IsChainCard && !card.IsScoreAttack) CountStep(card, result);
        // If the next loop is now 2 while the reply's rows are still of loop 1, the rows of loop 1
        // are dropped. Cards without a loop limit stop at the first condition and need no tower
        // rows.
        if (card.LoopLimit > 0 && LoopOf(card.Id) > rows.u_tower_card![0].loop_count)
            State.missionProgressTable.RemoveData(card.Id, rows.u_tower_card[0].loop_count);
    }

    private void CountStep(StoryCardInfo card, BattleResultData result)
    {
        Cards.UpdateCurrentMission(card, result);
        // Combined with the old value, so a defeat after a victory doesn't take the victory back.
        Cards.GetProgress(Cards.GetCurrentMission(card)!).enemy_clear |= result.IsVictory;
        Cards.UpdateMission(card, result.IsVictory);
        var mission = Cards.GetProgress(Cards.GetCurrentMission(card)!);
        // The flags are copied into the table of mission rows because Describe reads them there.
        // The row must already exist.
        var held = State.missionProgressTable.FindData(card.Id, Cards.GetCurrentMissionId(card))!;
        (held.MissionClear, held.EnemyClear) = (mission.mission_clear, mission.enemy_clear);
    }

    private PlayerState Load()
    {
        var state = new PlayerState(master, clock);
        state.Load(RecordSerializer.Read<PlayerSnapshot>(client.Post("api/base/player.json").ToJsonString())!);
        return state;
    }

    private string Describe(PlayerState state)
    {
        // This resets the chains in the state itself and not in a copy. Both states of a
        // comparison go through it, so they remain comparable.
        foreach (var chain in state.player.ChainCard.GetAll()) chain.Reset();
        // The client doesn't update the mission rows of score attacks.
        var missions = state.missionProgressTable.GetAll()
            .Where(row => master.StoryCardDatabase.GetCardById(row.CardId) is not { IsScoreAttack: true })
            .Select(row => $"{row.CardId}/{row.MissionId}: {row.Param[0]} {row.MissionClear} {row.EnemyClear} {row.LoopCount}").Order();
        // Missions and rooms are sorted, so their order in the tables doesn't count. The other
        // lists are written as they come and must agree in order too.
        return string.Join('\n',
        [
            .. JsonNode.Parse(RecordSerializer.Write(state.player))!.AsObject().Select(field => $"{field.Key}: {field.Value?.ToJsonString()}"),
            .. state.player.Units.GetAll()
                .Select(id => RecordSerializer.WriteText(state.Progress.Units.GetProgress(master.CharacterDatabase.GetUnitData(id)!))),
            string.Join(", ", state.storycardScoreTable.GetAll().Select(row => row.highest_score)),
            RecordSerializer.WriteText(state.UnclaimedRewardCounts),
            RecordSerializer.WriteText(state.CurrentParty),
            RecordSerializer.WriteText(state.prmRoomTable.rooms ?? []),
            RecordSerializer.WriteText(state.mansionStatus),
            string.Join(", ", state.charaRoomTable.GetAll().OrderBy(room => room.Room).Select(room => (room.Room, room.Id, room.Guest, room.Event))),
            .. missions.Append(string.Join(", ", state.CurrentStorycard)),
        ]);
    }
}

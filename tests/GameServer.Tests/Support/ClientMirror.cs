using System.Text.Json.Nodes;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>A player's tables as the game keeps them: filled once, then only changed by replies and by its own counting.</summary>
internal sealed class ClientMirror
{
    private readonly TestClient client;
    private readonly TestClock clock;
    private readonly MasterDatabase master = new();

    public ClientMirror(TestClient client, TestClock clock)
    {
        (this.client, this.clock) = (client, clock);
        master.Setup(JsonFields.Read<MasterReply>(client.AskTables().ToJsonString())!);
        State = Load();
    }

    public PlayerState State { get; }

    private PlayerCards Cards => State.Progress.Cards;

    /// <summary>The cards that stay, in the order in which they are offered.</summary>
    public IEnumerable<StoryCardInfo> Story => master.StoryCardDatabase.GetCardAll().Where(card => card.IsPermanent);

    public StoryCardInfo CardOf(int id) => master.StoryCardDatabase.GetCardById(id)!;

    /// <summary>The step that the game would fight for next.</summary>
    public MissionIndex StepOf(StoryCardInfo card) => card.MissionIds![Math.Max(0, Cards.Of(card).mission_idx)];

    public ulong HealthOf(StoryCardInfo card, MissionIndex step) =>
        master.CharacterDatabase.Enemies.GetEnemyHP(
            master.CharacterDatabase.Enemies.GetEnemyData(step.EnemyId)!, step.EnemyLevel, card, LoopOf(card.Id));

    public int LoopOf(int tower) => State.player.TowerCardClear.GetLoopCount(tower);

    /// <summary>Stands on the card, and hears what the battle has cost.</summary>
    public void Begin(StoryCardInfo card, JsonObject reply)
    {
        State.CurrentStorycard = [card.Id, StepOf(card).MissionId];
        State.Take(JsonFields.Read<PuzzleStart.Response>(reply.ToJsonString())!);
    }

    public void Finish(StoryCardInfo card, BattleResultData result, JsonObject reply)
    {
        result.RushCoin = BattleAward.RushCoinsOf(master.BattleDatabase.GetScoreConfig(), result.ChainInfo, result.ShapeInfo);
        reply.Remove("u_bingcard_clear");
        var rows = JsonFields.Read<PlayerSnapshot>(reply.ToJsonString())!;
        State.Take(rows);
        Count(card, result, rows);
        State.CurrentStorycard = [rows.u_story_card_set!.story_card_id, rows.u_story_card_set.mission_id];
        Cards.SetupMissions();
    }

    /// <summary>The best score that the game shows for a contest.</summary>
    public ulong BestOf(StoryCardInfo card) =>
        State.Progress.Records.GetStoryCardScoreInfo(card.Id, card.MissionIds![0].MissionId)?.highest_score ?? 0;

    /// <summary>A new session would see the very same.</summary>
    public void AssertEqualsSnapshot() => AssertEqualsSnapshot(State);

    /// <param name="state">What a game knows.</param>
    public void AssertEqualsSnapshot(PlayerState state)
    {
        var fresh = Load();
        fresh.player.StaminaTimer = state.player.StaminaTimer;
        // These come with the first replies at home.
        (fresh.Counts.PresentBoxCount, fresh.Counts.PresentBoxHash) = (state.Counts.PresentBoxCount, state.Counts.PresentBoxHash);
        Assert.Equal(Describe(fresh), Describe(state));
    }

    private void Count(StoryCardInfo card, BattleResultData result, PlayerSnapshot rows)
    {
        if (card.IsBingoCard) State.missionProgressTable.Load(rows.u_bingcard, true, master.StoryCardDatabase);
        else if (card.IsTowerCard) State.missionProgressTable.Load(rows.u_tower_card, true, master.StoryCardDatabase);
        else if (!card.IsChainCard && !card.IsScoreAttack) CountStep(card, result);
        if (card.LoopLimit > 0 && LoopOf(card.Id) > rows.u_tower_card![0].loop_count)
            State.missionProgressTable.RemoveData(card.Id, rows.u_tower_card[0].loop_count);
    }

    private void CountStep(StoryCardInfo card, BattleResultData result)
    {
        Cards.UpdateCurrentMission(card, result);
        Cards.Of(Cards.GetCurrentMission(card)!).enemy_clear |= result.IsVictory;
        Cards.UpdateMission(card, result.IsVictory);
        var mission = Cards.Of(Cards.GetCurrentMission(card)!);
        var held = State.missionProgressTable.FindData(card.Id, Cards.GetCurrentMissionId(card))!;
        (held.MissionClear, held.EnemyClear) = (mission.mission_clear, mission.enemy_clear);
    }

    private PlayerState Load()
    {
        var state = new PlayerState(master, clock);
        state.Load(JsonFields.Read<PlayerSnapshot>(client.Post("api/base/player.json").ToJsonString())!);
        return state;
    }

    private string Describe(PlayerState state)
    {
        foreach (var chain in state.player.ChainCard.GetAll()) chain.Reset();
        // Of a score attack the game only remembers the score.
        var missions = state.missionProgressTable.GetAll()
            .Where(row => master.StoryCardDatabase.GetCardById(row.CardId) is not { IsScoreAttack: true })
            .Select(row => $"{row.CardId}/{row.MissionId}: {row.Param[0]} {row.MissionClear} {row.EnemyClear} {row.LoopCount}").Order();
        return string.Join('\n',
        [
            .. JsonNode.Parse(JsonFields.Write(state.player))!.AsObject().Select(field => $"{field.Key}: {field.Value?.ToJsonString()}"),
            .. state.player.Units.GetAll().Select(id => JsonFields.WriteText(state.Progress.Units.Of(master.CharacterDatabase.GetUnitData(id)!))),
            string.Join(", ", state.storycardScoreTable.GetAll().Select(row => row.highest_score)),
            JsonFields.WriteText(state.Counts),
            JsonFields.WriteText(state.CurrentParty),
            JsonFields.WriteText(state.prmRoomTable.rooms ?? []),
            JsonFields.WriteText(state.mansionStatus),
            string.Join(", ", state.charaRoomTable.GetAll().OrderBy(room => room.Room).Select(room => (room.Room, room.Id, room.Guest, room.Event))),
            .. missions.Append(string.Join(", ", state.CurrentStorycard)),
        ]);
    }
}

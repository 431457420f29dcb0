/*
 * Fills the tables of cards, missions, scores and bonus units, each from JSON text or from a
 * server reply. Ordinary cards empty the card table first and the other kinds are appended, so
 * setting up ordinary cards again means setting up the others again as well. Missions should be
 * loaded before cards, because each card looks up its missions, and an id without a row gets an
 * empty one. The converting methods give bingo, chain and tower cards the same shape as ordinary
 * ones before Append links and stores them.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData.StoryCards;

public sealed partial class StoryCardDatabase
{
    public void SetupMission(string json) => missionTable.Read(json);

    public bool SetupMission(MasterReply reply) => missionTable.SetRowsIfAny(reply.m_mission);

    /// <summary>
    /// Unlike the reply form, this also runs the replacement for an empty list, which clears the
    /// card table.
    /// </summary>
    public void SetupStoryCard(string json) => ReplaceStoryCards(ParseRows(json));

    public bool SetupStoryCard(MasterReply reply) => AddRowsIfAny(reply.m_story_card, ReplaceStoryCards);

    public void SetupBingoCard(string json) => AppendBingoCards(ParseRows(json));

    public bool SetupBingoCard(MasterReply reply) => AddRowsIfAny(reply.m_bingcard, AppendBingoCards);

    public void SetupChainCard(string json) => AppendChainCards(ParseRows(json));

    public bool SetupChainCard(MasterReply reply) => AddRowsIfAny(reply.m_chain_card, AppendChainCards);

    public void SetupTowerCard(string json) => AppendTowerCards(ParseRows(json));

    public bool SetupTowerCard(MasterReply reply) => AddRowsIfAny(reply.m_tower_card, AppendTowerCards);

    public void SetupScoreAttack(string json) => scoreattackTable.Read(json);

    public bool SetupScoreAttack(MasterReply reply) => scoreattackTable.SetRowsIfAny(reply.m_score_attack);

    public void SetupBonusUnit(string json) => bonusunitTable.Read(json);

    public bool SetupBonusUnit(MasterReply reply) => bonusunitTable.SetRowsIfAny(reply.m_bonus_group);

    private static StoryCardInfo[] ParseRows(string json) => RecordSerializer.Read<StoryCardInfo[]>(json) ?? [];

    /// <summary>
    /// Stops at a missing or empty list, so that a reply without ordinary cards doesn't make
    /// ReplaceStoryCards clear the table.
    /// </summary>
    private static bool AddRowsIfAny(StoryCardInfo[]? rows, Action<StoryCardInfo[]> add)
    {
        if (rows is not { Length: > 0 }) return false;

        add(rows);
        return true;
    }

    /// <summary>Fills the table anew with the story cards. Leaves out those without <c>MissionIds</c>, as they can't be played.</summary>
    private void ReplaceStoryCards(StoryCardInfo[] cards)
    {
        // IsActiveAt reads the converted times, so they must be set before the cards are used.
        Array.ForEach(cards, card => card.ConvertLocalTime());
        storycardTable.SetRows([]);
        Append(Array.FindAll(cards, card => card.MissionIds is not null));
    }

    private void AppendBingoCards(StoryCardInfo[] cards)
    {
        foreach (var card in cards)
        {
            // The first enemy serves all squares; a card without one gets an enemy whose values
            // are 0.
            var enemy = card.BingIds.FirstOrDefault() ?? new BingIds();
            card.StoryCardId = card.BingCardId;
            card.MissionIds = [.. card.BingMassIds.Select(square => new MissionIndex(square.MissionId, enemy, square.BingNos))];
            // AddMission returns the objects of the mission table, so BingoMissions shares them
            // and holds no copies.
            card.BingoMissions = [.. card.MissionIds.Select(step => AddMission(step.MissionId))];
        }

        Append(cards);
    }

    /// <summary>Appends chain cards. All battles of a chain are one step; the id of its mission is ten times that of the card.</summary>
    private void AppendChainCards(StoryCardInfo[] cards)
    {
        foreach (var card in cards)
        {
            card.StoryCardId = card.ChainCardId;
            card.MissionIds = [new MissionIndex(card.Id * 10, card)];
        }

        Append(cards);
    }

    private void AppendTowerCards(StoryCardInfo[] cards)
    {
        Array.ForEach(cards, card => card.StoryCardId = card.TowerCardId);
        // Tower cards bring their own steps; those without any list of steps are left out.
        Append(Array.FindAll(cards, card => card.MissionIds is not null));
    }

    private void Append(StoryCardInfo[] cards)
    {
        foreach (var card in cards)
        {
            // Needed for each kind of card, since RewardId stays empty until the numbered fields
            // are gathered.
            card.ConvertRewardId();
            // A later card takes over a shared mission: if cards 1 and 2 both have mission 5, its
            // storyCard is card 2.
            foreach (var step in card.MissionIds ?? []) AddMission(step.MissionId).storyCard = card;
        }

        storycardTable.SetRows([.. storycardTable.Rows, .. cards]);
    }
}

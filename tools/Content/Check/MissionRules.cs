/*
 * Walks the rows of the mission, challenge and score attack tables and reports goals, descriptions
 * and subject ids that don't fit. Check is the entry point and hands each row to CheckMission,
 * CheckChallenge or ExpectNumber. Those choose a Subjects list by the row's type through
 * SubjectsOf, and ExpectSubject looks the row's id up in it. Lists that depend on tables are built
 * on first use and then kept for the life of the instance, so the tables must not change during a
 * check.
 */
using System.Text.RegularExpressions;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Content.Check;

/// <summary>Checks missions and challenges: they must count something that can happen, up to a goal above 0.</summary>
internal sealed class MissionRules(TableFiles files) : TableRules(files)
{
    /// <summary>Whose pieces count: the leader's, the partner's, those of the other characters, or all.</summary>
    private static readonly Subjects Owners = new("a number from 0 to 3, which says whose pieces count", [0, 1, 2, 3]),
        Nothing = new("0, because this kind isn't about anything in particular", [0]),
        Anything = new("", null);

    /// <summary>
    /// Needs no table, because the allowed ids are the numbers of EPieceCategory itself. A value
    /// added to that enumeration is accepted here at once.
    /// </summary>
    private static readonly Subjects Categories = new(
        "a category of pieces", Enum.GetValues<EPieceCategory>().Select(static category => (long)category));

    /// <summary>
    /// Only units with a rarity above 0 count as friends. Characters, Units and Attributes all
    /// start from this list, so a unit with rarity 0 can't be the subject of a mission or
    /// challenge.
    /// </summary>
    private UnitInfo[] Friends => field ??= Array.FindAll(Tables.m_unit ?? [], static unit => unit.Rarity > 0);

    /// <summary>
    /// Integer division drops the part of the id that tells units of one character apart, and the
    /// set then merges the duplicates.
    /// </summary>
    private Subjects Characters => field ??= new(
        "a friend's character, such as 1007 for all its units", Friends.Select(static unit => (long)(unit.UnitId / CharacterId.CARRY)));

    private Subjects Units => field ??= new("a friend's unit, such as 10070000", Friends.Select(static unit => (long)unit.UnitId));

    /// <summary>
    /// A unit can have several attributes. Zeros are dropped, so an attribute id of 0 fails
    /// wherever this list is applied.
    /// </summary>
    private Subjects Attributes => field ??= new(
        "an attribute that a friend has",
        Friends.SelectMany(static unit => unit.AttrId).Where(static id => id > 0).Select(static id => (long)id));

    private Subjects Pieces => field ??= new("a piece of m_piece_type", (Tables.m_piece_type ?? []).Select(static piece => (long)piece.PieceTypeId));

    private Subjects Missions => field ??= new("a mission of m_mission", (Tables.m_mission ?? []).Select(static mission => (long)mission.MissionId));

    private Subjects Enemies => field ??= new("an enemy of m_enemy", (Tables.m_enemy ?? []).Select(static enemy => (long)enemy.EnemyId));

    /// <summary>
    /// Pools the ids of four tables, so a challenge may name a card from whichever of them holds
    /// it. A table that is null adds nothing.
    /// </summary>
    private Subjects Cards => field ??= new(
        "a card",
        new[] { Tables.m_story_card, Tables.m_bingcard, Tables.m_chain_card, Tables.m_tower_card }
            .SelectMany(static cards => cards ?? []).Select(static card => (long)card.Id));

    public override void Check()
    {
        Array.ForEach(Tables.m_mission ?? [], CheckMission);
        foreach (var challenge in Tables.m_challenge ?? [])
        {
            // Only rows of m_challenge get this check. The event challenges below share the other
            // checks but not this one.
            Expect(challenge.challenge_period is >= (int)ChallengePeriod.Permanent and <= (int)ChallengePeriod.Daily,
                challenge, nameof(challenge.challenge_period), "1 (for good), 2 (weekly) or 3 (daily)");
            CheckChallenge(challenge);
        }
        Array.ForEach(Tables.m_challenge_event ?? [], CheckChallenge);
        foreach (var step in Tables.m_score_attack ?? []) ExpectNumber(step, nameof(step.Description), step.Description, step.Param1);
        foreach (var step in Tables.m_score_attack_follow_ranking ?? []) ExpectNumber(step, nameof(step.Description), step.Description, step.Param1);
    }

    private void CheckMission(MissionInfo mission)
    {
        // A mission without a type counts nothing, so its goal, description and subjects are left
        // unchecked.
        if (mission.MissionType == MissionTypeId.None) return;
        Expect(mission.Param1 > 0, mission, nameof(mission.Param1), "a goal above 0");
        // A contest's card also shows the next score to reach.
        if (!(Tables.m_score_attack ?? []).Any(step => step.MissionId == mission.MissionId))
            ExpectNumber(mission, nameof(mission.Description), mission.Description, mission.Param1);
        ExpectSubject(SubjectsOf(mission.MissionType), mission, nameof(mission.Param3), mission.Param3);
        // Param4 is optional for most types, but from DeleteBombAttr to DeleteCharaPieceAttr it is
        // checked even when it is 0, and 0 is not among the attributes. The range follows the
        // numbers of the enumeration, so a type numbered between these two needs an attribute as
        // well.
        if (mission.Param4 != 0 || mission.MissionType is >= MissionTypeId.DeleteBombAttr and <= MissionTypeId.DeleteCharaPieceAttr)
            ExpectSubject(Attributes, mission, nameof(mission.Param4), mission.Param4);
    }

    private void CheckChallenge(M_ChallengeBase challenge)
    {
        // The cast accepts any number, which is why the next check asks whether the value is
        // defined.
        var type = (ChallengeTypeId)challenge.challenge_type;
        Expect(Enum.IsDefined(type) && type != ChallengeTypeId.None, challenge, nameof(challenge.challenge_type),
            "a kind of challenge that the server counts");
        Expect(challenge.param1 > 0, challenge, nameof(challenge.param1), "a goal above 0");
        ExpectNumber(challenge, nameof(challenge.description), challenge.description, challenge.param1);
        ExpectSubject(SubjectsOf(type), challenge, nameof(challenge.param3), challenge.param3);
    }

    /// <summary>Checks that a text names its goal if that is above 1, so that players know how often or how many.</summary>
    private void ExpectNumber(object row, string field, string? words, long goal)
    {
        // Commas go first, so that "1,500" is read as 1500. Whole runs of digits are compared, so
        // a goal of 10 isn't met by a text that says 100. A null text has no numbers and passes
        // only if the goal is 1 or less.
        var numbers = Regex.Matches(words?.Replace(",", "", StringComparison.Ordinal) ?? "", "[0-9]+").Select(static number => number.Value);
        Expect(goal <= 1 || numbers.Contains($"{goal}"), row, field, $"the number {goal:N0}, which is the goal");
    }

    /// <summary>
    /// Without a list the comparison is null != false, which is true, so any id passes.
    /// </summary>
    private void ExpectSubject(Subjects subjects, object row, string field, long id) =>
        Expect(subjects.Ids?.Contains(id) != false, row, field, $"{subjects.Name}, found {id}");

    /// <summary>
    /// A type that isn't listed falls to Nothing and must have 0 in Param3. Add a new type here if
    /// it has a subject.
    /// </summary>
    private Subjects SubjectsOf(MissionTypeId type) => type switch
    {
        MissionTypeId.PlayCountChar or MissionTypeId.ScoreChar or MissionTypeId.DeleteChar or MissionTypeId.PlayCountTeamChara => Characters,
        MissionTypeId.PlayCountTeamUnit => Units,
        MissionTypeId.PlayCountAttr or MissionTypeId.ScoreAttr or MissionTypeId.DeleteAttr or MissionTypeId.PlayCountTeamAttr => Attributes,
        MissionTypeId.DeletePieceType or MissionTypeId.DeletePieceTypeAttr => Pieces,
        MissionTypeId.DeletePieceCategory or MissionTypeId.DeletePieceCategoryAttr => Categories,
        MissionTypeId.DeleteCharaPiece or MissionTypeId.DeleteCharaPieceAttr => Owners,
        MissionTypeId.CreateBlock or MissionTypeId.CreateBlockAttr or MissionTypeId.CreateBlockSingle => Anything,
        _ => Nothing,
    };

    private Subjects SubjectsOf(ChallengeTypeId type) => type switch
    {
        ChallengeTypeId.PlayCountStoryCard => Cards,
        ChallengeTypeId.PlayCountMission => Missions,
        ChallengeTypeId.PlayCountEnemy => Enemies,
        ChallengeTypeId.PlayCountTeamChara => Characters,
        ChallengeTypeId.PlayCountTeamUnit => Units,
        ChallengeTypeId.PlayCountTeamAttr => Attributes,
        ChallengeTypeId.DeletePieceType => Pieces,
        ChallengeTypeId.DeletePieceCategory => Categories,
        _ => Nothing,
    };

    /// <summary>The ids that a mission can be about. If there is no list, any number is allowed.</summary>
    private sealed class Subjects(string name, IEnumerable<long>? ids)
    {
        public string Name => name;

        /// <summary>
        /// Null and empty differ: null allows every id, while an empty list, such as that of an
        /// empty table, allows none.
        /// </summary>
        public HashSet<long>? Ids { get; } = ids?.ToHashSet();
    }
}

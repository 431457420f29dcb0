/*
 * Keeps a separate MasterTable for each kind of talk data. The Setup methods read JSON into the
 * tables, so they have to run before the getters can find that data. The getters look a row up by
 * its key or filter all rows, and answer a missing row with null, 0 or an empty collection.
 * PickFirstTalkLine joins two tables: the patterns give the categories, the unit's bonds talk the
 * lines, and a pattern whose Category1 is 1 lets in any line.
 */
namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>The lines of characters and villains: in rooms, about gifts, in battles, and in the plays before and after battles.</summary>
public sealed class TalkDatabase
{
    /// <summary>
    /// Sets the order of the lines in GetCharacterWinTalkList, which drops a type if the unit has
    /// no line for it or the line has no text.
    /// </summary>
    private static readonly EBattleTalkType[] WinTalkTypes = [EBattleTalkType.Win, EBattleTalkType.Win2];

    /// <summary>
    /// Several patterns can share a level, so the getters filter Rows by level instead of looking
    /// up a single row.
    /// </summary>
    private readonly MasterTable<int, CharacterTalkPattern> talkPattern = new(row => row.Level);
    private readonly MasterTable<int, CharacterTalkPattern> prmTalkPattern = new(row => row.Level);
    private readonly MasterTable<ulong, CharacterBondsTalk> bondsTalk = new(row => row.UnitId);
    private readonly MasterTable<ulong, CharacterBondsTalk> prmBondsTalk = new(row => row.UnitId);
    /// <summary>
    /// One unit can have many rows here, so GetApproachTalk goes through Rows and doesn't use the
    /// key.
    /// </summary>
    private readonly MasterTable<ulong, ApproachTalk> approachTalk = new(row => row.UnitId);
    private readonly MasterTable<ulong, CharacterBattleTalk> battleTalk = new(row => row.UnitId);
    private readonly MasterTable<ulong, EnemyBattleTalk> enemyTalk = new(row => row.EnemyId);
    private readonly MasterTable<int, CinemaData> cinemadata = new(scene => scene.CinemaId);
    private readonly MasterTable<int, CinemaTalkData> cinemaTalkdata = new(talk => talk.TalkId);

    public void SetupTalkPattern(string json) => talkPattern.Read(json);

    public void SetupPremiumTalkPattern(string json) => prmTalkPattern.Read(json);

    public void SetupBondsTalk(string json) => bondsTalk.Read(json);

    public void SetupPremiumBondsTalk(string json) => prmBondsTalk.Read(json);

    public void SetupApproachTalk(string json) => approachTalk.Read(json);

    public void SetupBattleTalk(string json) => battleTalk.Read(json);

    public void SetupEnemyBattleTalk(string json) => enemyTalk.Read(json);

    public void SetupCinemaData(string json) => cinemadata.Read(json);

    public void SetupCinemaTalkData(string json) => cinemaTalkdata.Read(json);

    /// <summary>
    /// Returns every pattern of exactly this level; a level without patterns gives an empty array,
    /// not those of the next lower level.
    /// </summary>
    public CharacterTalkPattern[] GetTalkPattern(int level) => Array.FindAll(talkPattern.Rows, row => row.Level == level);

    public CharacterTalkPattern[] GetPremiumTalkPattern(int level) =>
        Array.FindAll(prmTalkPattern.Rows, row => row.Level == level);

    public CharacterBondsTalk? GetCharacterBondsTalkById(ulong unit_id) => bondsTalk.Find(unit_id);

    public CharacterBondsTalk? GetPremiumBondsTalkById(ulong unit_id) => prmBondsTalk.Find(unit_id);

    /// <summary>
    /// Also the limit for n in GetCharacterBondsTalk: with 3 lines, 0 to 2 are valid. A unit
    /// without a row counts 0.
    /// </summary>
    public int GetCharacterBondsTalkKindCount(ulong unit_id) => bondsTalk.Find(unit_id)?.Talk.Length ?? 0;

    public int GetPremiumBondsTalkKindCount(ulong unit_id) => prmBondsTalk.Find(unit_id)?.Talk.Length ?? 0;

    /// <summary>
    /// Null if the unit has no row or n is out of range, negative numbers included.
    /// </summary>
    public CharacterTalk? GetCharacterBondsTalk(ulong unit_id, int n) => bondsTalk.Find(unit_id)?.Talk.ElementAtOrDefault(n);

    public CharacterTalk? GetPremiumBondsTalk(ulong unit_id, int n) => prmBondsTalk.Find(unit_id)?.Talk.ElementAtOrDefault(n);

    /// <summary>
    /// Passing the Random category makes PickLine draw from all of the unit's lines, whatever their
    /// own category. Null if the unit has no row or no lines.
    /// </summary>
    public CharacterTalk? GetCharacterBondsTalk(ulong unit_id, Random random) =>
        bondsTalk.Find(unit_id)?.PickLine(random, TalkPatternCategory.Random);

    public CharacterTalk? GetPremiumBondsTalk(ulong unit_id, Random random) =>
        prmBondsTalk.Find(unit_id)?.PickLine(random, TalkPatternCategory.Random);

    /// <summary>Picks a random line with which a unit can begin a talk.</summary>
    public CharacterTalk? PickFirstTalkLine(ulong unit_id, Random random) =>
        bondsTalk.Find(unit_id)?.PickLine(random, [.. talkPattern.Rows.Select(pattern => pattern.Category1)]);

    /// <summary>
    /// Compares judge_id with APRItemJudge as it stands, so the caller has to add 1 to the number
    /// of the reaction: for reaction 2, pass 3.
    /// </summary>
    public ApproachTalk[] GetApproachTalk(ulong unit_id, int judge_id) =>
        Array.FindAll(approachTalk.Rows, row => row.UnitId == unit_id && row.APRItemJudge == judge_id);

    public CharacterBattleTalk? GetCharacterBattleTalkById(ulong unit_id) => battleTalk.Find(unit_id);

    public int GetCharacterBattleTalkKindCount(ulong unit_id) => battleTalk.Find(unit_id)?.Talk.Length ?? 0;

    /// <summary>
    /// The type's number is the index of the line, so EnemyStart (4) needs a unit with at least
    /// five lines; a shorter array gives null.
    /// </summary>
    public CharacterTalk? GetCharacterBattleTalk(ulong unit_id, EBattleTalkType type) =>
        battleTalk.Find(unit_id)?.Talk.ElementAtOrDefault((int)type);

    /// <summary>Returns the lines that a unit can say after a victory.</summary>
    public List<CharacterTalk> GetCharacterWinTalkList(ulong unit_id) =>
    [
        .. WinTalkTypes.Select(type => GetCharacterBattleTalk(unit_id, type)).OfType<CharacterTalk>()
            .Where(line => !string.IsNullOrEmpty(line.Text)),
    ];

    public EnemyBattleTalk? GetEnemyBattleTalkById(ulong enemy_id) => enemyTalk.Find(enemy_id);

    public int GetEnemyBattleTalkKindCount(ulong enemy_id) => enemyTalk.Find(enemy_id)?.Talk.Length ?? 0;

    /// <summary>
    /// Works by index like GetCharacterBattleTalk. Lines after the third have no name in the enum;
    /// GetEnemyBattleTalkById gives the whole array.
    /// </summary>
    public CharacterTalk? GetEnemyBattleTalk(ulong enemy_id, EEnemyBattleTalkType type) =>
        enemyTalk.Find(enemy_id)?.Talk.ElementAtOrDefault((int)type);

    public CinemaData? GetCinemaData(int cinemaId) => cinemadata.Find(cinemaId);

    public CinemaTalkData? GetCinemaTalkData(int talkId) => cinemaTalkdata.Find(talkId);
}

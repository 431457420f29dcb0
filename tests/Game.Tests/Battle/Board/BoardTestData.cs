/*
 * Builds the tables and the player that the board tests run on. Make fills a new MasterDatabase
 * from the helpers below and loads a player who owns all six units, so a test may change its piece
 * types without touching another test's state. The parts refer to each other by id: the rules name
 * the bomb, the bomb names the shape of its effect, and the mission appears in the tables, in the
 * player's data and in BoardWorld's default plan.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>A small set of master data for battles without the game's own content.</summary>
internal static class BoardTestData
{
    /// <summary>
    /// These ids lie above 1 to 8, which the ordinary pieces use. BoardCase maps its signs to them.
    /// </summary>
    public const int Bomb = 101, Blocker = 102, Hanger = 103, Enemy = 104, Box = 105, Blank = 106, Power = 107, Special = 108;

    /// <summary>
    /// The ids of areas for skills: one space, a space with its right neighbour, a cross, the first row and the first column. The other rows and
    /// columns have the next ids.
    /// </summary>
    public const int Spot = 60, Pair = 61, Cross = 90, Row = 70, Column = 80;

    public const int Mission = 5;

    /// <summary>
    /// The order matters: the first unit leads, the second is the partner, and Attacks is read with
    /// the same index, so both arrays need the same length.
    /// </summary>
    public static readonly ulong[] Units = [10010000, 10020000, 10030000, 10040000, 10050000, 10060000];

    // The leader has 1001, the partner 777, and the other four have 500 to 503.
    private static readonly ulong[] Attacks = [1001, 777, 500, 501, 502, 503];

    /// <param name="chargesInFever">Whether pieces charge the skill gauges when they join a group in a fever.</param>
    public static PlayerState Make(bool chargesInFever = false)
    {
        var master = new MasterDatabase();
        master.FillTables(new MasterReply
        {
            m_unit = [.. Units.Select((id, i) => new UnitInfo
            {
                UnitId = id, AtkMin = Attacks[i], UnitPanelColorType = EPanelColor.Black - i,
                SkillLvData = [new() { ActivateCount = 12 }],
            })],
            m_unit_level = [new() { UnitLevel = 1, Next = 100 }, new() { UnitLevel = 2 }],
            m_global_setting = new GlobalSettings { BattleTime = 9000, ScoreBoost = 150, BattleBoostTime = 1000, BattleOverKillCutOffTime = 100, StandardBombPieceId = Bomb },
            m_mansion_level = [new() { MansionLevel = 2, Coin = 50 }],
            m_enemy_rule_set = [Rules(chargesInFever)],
            m_shape = [.. Squares(), .. Areas()],
            m_piece_type = [.. Pieces()],
            m_score_config = Scores(),
            m_mission = [new() { MissionId = Mission, MissionType = MissionTypeId.DeleteBlock, Param1 = 10 }],
            m_story_card = [new() { StoryCardId = 1, MissionIds = [new() { MissionId = Mission }] }],
        });
        var state = new PlayerState(master, TimeProvider.System);
        state.Load(new PlayerSnapshot
        {
            u_unit = [.. Units.Select(id => new U_Unit { unit_id = id })],
            u_story_card_set = new() { story_card_id = 1, mission_id = Mission },
        });
        return state;
    }

    /// <summary>
    /// Piece counts are in hundredths: 400 lets four pieces match, and 600 makes a bomb from six.
    /// Likewise, the 1000 of FollowUpActiveTime gives the ten seconds that a case in BoardCaseTests
    /// expects. The RuleSetId must equal the one in the EnemyData of the tests.
    /// </summary>
    private static EnemyRuleSet Rules(bool chargesInFever) => new()
    {
        RuleSetId = 1,
        RuleMinBlockCount = 400,
        BombCreationCount = 600,
        FollowUpActiveCount = 3000,
        FollowUpCounterRotRate = 100,
        FollowUpActiveTime = 1000,
        FollowUpBonusTime = 50,
        FollowUpMatchSkillAdd = chargesInFever ? 100 : 0,
        FollowUpDelayTime = 100,
    };

    /// <summary>
    /// The tables are read by position, so an inserted entry shifts the rest. In ComboBonusTable,
    /// Math.Max lifts entry 0 from 95 to 100, entry 1 is 100 by itself, and entry 20 reaches 195
    /// with an end time of 300. OverKillTime runs from 500 to 1400, and the test of the rush's
    /// length depends on its entry 11.
    /// </summary>
    private static ScoreConfig Scores() => new()
    {
        StandardMatchCoefficient = 150,
        FollowUpSizeCoefficient = 200,
        BaseDamageAdd = 10,
        FeverDamageMultiplier = 130,
        RushDamageMultiplier = 200,
        LeaderCharaMultiplier = 120,
        SubCharaMultiplier = 80,
        OtherCharaMultiplier = 50,
        MatchPieceNumMultiplier = [0, 25, 50, 75, 100, 120, 140, 160, 180, 200],
        SizeScoreTable = [0, 100, 250, 500, 900, 1400, 2000],
        SameSizeMultiplier = [0, 100, 120, 150],
        ComboBonusTable = [.. Enumerable.Range(0, 21)
            .Select(i => new ComboBonusData { ComboScoreBonus = Math.Max(100, 95 + (5 * i)), ComboEndTime = 500 - (10 * i) })],
        ChainCoin = [0, 0, 0, 0, 4, 5, 6, 7, 8, 9, 10],
        OverKillTime = [.. Enumerable.Range(0, 91).Select(i => 500 + (10 * i))],
    };

    private static IEnumerable<PieceTypeData> Pieces()
    {
        // The 90 is the id of Cross, so Areas must keep a shape with that id.
        yield return Piece(Bomb, EPieceCategory.Bomb, p =>
            (p.HasColor, p.CanDrag, p.CanMatchNormal, p.TapEffectId, p.TapShapeId) = (true, true, true, EPieceEffectType.ShapeBomb, 90));
        // Blocker and Hanger both stay where they are, but only Blocker also stops the pieces
        // above it.
        yield return Piece(Blocker, EPieceCategory.Elemental, p => (p.HasGravity, p.BlocksGravity) = (false, true));
        yield return Piece(Hanger, EPieceCategory.Elemental, p => p.HasGravity = false);
        yield return Piece(Enemy, EPieceCategory.Enemy, static p => p.ScoreOnSkillErase = true);
        yield return Piece(Box, EPieceCategory.Box, static p => (p.HasColor, p.CanDrag, p.ScoreOnSkillErase) = (true, true, true));
        yield return Piece(Blank, EPieceCategory.Blank, static _ => { });
        yield return Piece(Power, EPieceCategory.Power, static p =>
            (p.HasColor, p.CanDrag, p.CanMatchNormal, p.ScoreOnSkillErase) = (true, true, true, true));
        yield return Piece(Special, EPieceCategory.Piece, static p => (p.HasColor, p.CanDrag, p.CanMatchNormal, p.CanOverride,
            p.ScoreOnNormalErase, p.ScoreOnSkillErase) = (true, true, true, true, true, true));
        for (var who = 1; who <= 8; who++) yield return Piece(who, EPieceCategory.Normal, static _ => { });
    }

    private static PieceTypeData Piece(int id, EPieceCategory category, Action<PieceTypeData> change)
    {
        var piece = new PieceTypeData { PieceTypeId = id, PieceCategory = category, HasGravity = true, DeletableByBomb = true };
        // Runs after the defaults are set, so a piece can take them back, as Hanger does with
        // HasGravity.
        change(piece);
        return piece;
    }

    /// <summary>
    /// The second argument of Range is a count, so the sides go from 2 to 6. The side is also the
    /// id, which BoardWorld uses in its SquareShapeList. Side 2 gives (0, 0), (1, 0), (0, 1) and
    /// (1, 1).
    /// </summary>
    private static IEnumerable<Shape> Squares() => Enumerable.Range(2, 5).Select(side => Shape(
        side, true, [.. Enumerable.Range(0, side * side).Select(i => (i % side, i / side))]));

    private static IEnumerable<Shape> Areas()
    {
        yield return Shape(Spot, false, [(0, 0)]);
        yield return Shape(Pair, false, [(0, 0), (1, 0)]);
        yield return Shape(Cross, false, [(0, 0), (-1, 0), (1, 0), (0, -1), (0, 1)]);
        // Rows get the ids 70 to 75 and columns 80 to 85. Id 72, for example, lists (0, 2) to (5,
        // 2).
        for (var i = 0; i < 6; i++)
        {
            yield return Line(Row + i, x => (x, i));
            yield return Line(Column + i, y => (i, y));
        }
    }

    private static Shape Line(int id, Func<int, (int X, int Y)> at)
    {
        var line = Shape(id, false, [.. Enumerable.Range(0, 6).Select(at)]);
        // Numbers the spaces of a line from 0 to 5 along its length, while other shapes keep 0 for
        // each space.
        line.OrderNo = [.. Enumerable.Range(0, 6)];
        return line;
    }

    /// <summary>
    /// MaxProcessCount and OrderNo follow the number of offsets, so the three always fit together.
    /// </summary>
    private static Shape Shape(int id, bool isSquare, (int X, int Y)[] offsets) => new()
    {
        ShapeId = id,
        IsSquare = isSquare,
        MaxProcessCount = offsets.Length,
        List = [.. offsets.Select(o => new ShapeOffset { x = o.X, y = o.Y })],
        OrderNo = new int[offsets.Length],
    };
}

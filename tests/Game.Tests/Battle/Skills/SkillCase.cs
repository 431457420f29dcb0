using System.Globalization;
using Rokkaku.Content;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>
/// What a kind does to a board, as text. The row is a <see cref="SkillText"/>, the boards are those of <see cref="BoardCase"/>, with a stroke
/// between two rows. Numbers are pairs: a sign and how many of it lie on the board, or one of the names below.
/// </summary>
internal sealed record SkillCase(ESkillType Kind, string Row, string After, string Numbers = "", string Before = SkillCase.Plain)
{
    /// <summary>Nothing matches.</summary>
    public const string Plain = "abcdef/cdefab/efabcd/abcdef/cdefab/efabcd";

    private const int MaxFrames = 1500;

    private static readonly Dictionary<string, Func<PuzzleStage, double>> Values = new()
    {
        ["popped"] = s => s.BattleResult.TotalPopCount,
        ["combos"] = s => s.BattleResult.TotalCobmo,
        ["score"] = s => s.BattleResult.Score,
        ["leader"] = s => s.Gauges.SkillCount[0],
        ["sub"] = s => s.Gauges.SkillCount[1],
        ["fever"] = s => s.Fever.FollowUpActiveTime,
        ["time"] = s => Math.Round(s.Clock.RemainingTime),
        ["life"] = s => s.BossPortrait.Life,
        ["buff"] = s => s.Score.AllBuffDamage + s.Score.NormalBuffDamage + s.Score.SkillBuffDamage + s.Score.TotemBuffDamage,
    };

    /// <summary>How often the skill is used; the last time counts.</summary>
    public int Uses { get; init; } = 1;

    /// <summary>Frames from its end until all that it has begun has landed.</summary>
    public int Landing { get; init; }

    public Action<BoardWorld>? Change { get; init; }

    /// <summary>What the player does while the skill lets him.</summary>
    public Action<BoardWorld>? Meanwhile { get; init; }

    /// <summary>Uses the skill on the board, up to the moment in which it has done its work.</summary>
    public PuzzleSkillBase Play(BoardWorld board)
    {
        BoardCase.Fill(board, Before.Replace("/", ""));
        Change?.Invoke(board);
        var skill = Bind(board);
        for (var use = 0; use < Uses; use++)
        {
            if (use > 0) BoardCase.Fill(board, Before.Replace("/", ""));
            Start(board, skill);
            board.Run(MaxFrames, () => skill.IsInactive);
            if (use + 1 < Uses) board.Run(MaxFrames, () => !skill.IsRunning);
        }
        board.Tick(Landing);
        return skill;
    }

    /// <summary>The skills of stickers and helpers act by themselves.</summary>
    public PuzzleSkillBase Bind(BoardWorld board, int rank = 0)
    {
        var set = SkillText.Read(Kind, Row);
        var owner = board.Charas[rank];
        var isSticker = Kind >= ESkillType.All_PowerBuff && Kind is not (ESkillType.Override_Player_Janken or ESkillType.Override_Player_Batting);
        var isPassive = isSticker || rank >= SkillSlots.Slots;
        if (isPassive) set.PassiveSkillSetId = 1;
        var skill = isPassive ? new Node("Skill", board.Stage.Node).Add<PuzzleSkillBase>() : owner.Skill!;
        skill.SetPuzzleStage(board.Stage, owner, set);
        skill.CharaRank = rank;
        if (isPassive) board.Stage.PassiveSkillList.Add(skill);
        return skill;
    }

    public void Start(BoardWorld board, PuzzleSkillBase skill)
    {
        if (skill.Owner.IsPassiveSkill) board.Stage.Skills.ActivatePassiveSkill(skill);
        else board.Stage.Skills.ActivateSkill(ECharaRank.Main);
        board.Watch = () =>
        {
            if (Meanwhile is null || (!skill.AllowNormalInput && skill.Hooks.Combo is null)) return;
            board.Watch = null;
            Meanwhile(board);
        };
    }

    /// <summary>The board, but for what may be anything.</summary>
    public string Mask(BoardWorld board) =>
        string.Concat(string.Join('/', BoardCase.Show(board)).Take(After.Length).Select((sign, i) => After[i] == '?' ? '?' : sign));

    public string Count(BoardWorld board)
    {
        var signs = string.Concat(BoardCase.Show(board));
        var names = Numbers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where((_, i) => i % 2 == 0);
        return string.Join(' ', names.Select(name =>
            $"{name} {(name.Length == 1 ? signs.Count(c => c == name[0]) : Values[name](board.Stage)).ToString(CultureInfo.InvariantCulture)}"));
    }
}

using System.Globalization;
using Rokkaku.Content;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>Uses the skill of a case on a board of its own.</summary>
internal sealed class SkillRun
{
    private const int MaxFrames = 1500;

    private static readonly Dictionary<string, Func<SkillRun, object>> Values = new()
    {
        ["popped"] = static p => p.Stage.BattleResult.TotalPopCount,
        ["combos"] = static p => p.Stage.BattleResult.TotalCobmo,
        ["score"] = static p => p.Stage.BattleResult.Score,
        ["leader"] = static p => Math.Round(p.Stage.Gauges.SkillCount[0], 2),
        ["sub"] = static p => Math.Round(p.Stage.Gauges.SkillCount[1], 2),
        ["cost"] = static p => p.Skill.SkillActivateCount,
        ["fever"] = static p => p.Stage.Fever.FollowUpActiveTime,
        ["missing"] = static p => Math.Round(p.Stage.Fever.FollowUpCounter, 2),
        ["time"] = static p => Math.Round(p.Stage.Clock.RemainingTime),
        ["life"] = static p => p.Stage.BossPortrait.Life,
        ["attack"] = static p => Math.Round(p.Stage.BossPortrait.Attacks.attackTimer),
        // The bonuses for all damage, matches, skills and fevers, each in a digit of its own.
        ["buff"] = static p => p.Stage.Damage.AllBuffDamage + (10 * p.Stage.Damage.NormalBuffDamage)
            + (100 * p.Stage.Damage.SkillBuffDamage) + (1000 * p.Stage.Damage.TotemBuffDamage),
        // While the skill works: the characters whose pieces can fall and the extra ones, how much stronger stickers are, and the rounded seconds.
        ["draw"] = static p => p.draw,
        ["stickers"] = static p => Math.Round(p.stickers, 2),
        ["lasts"] = static p => Math.Round(p.Seconds),
        ["shake"] = static p => p.Stage.View.RootAnimator!.GetCurrentStateName(),
        // The pieces that fall next.
        ["next"] = static p => string.Concat(p.Stage.SpawnChooser.SpawnList.Select(p.SignOf)),
    };

    private readonly SkillCase it;
    private string draw = "";
    private double stickers;
    private int frames;
    private bool isOpen;

    /// <param name="it">The case.</param>
    /// <param name="rank">The place in the team of the skill's owner, if it isn't that of the case.</param>
    public SkillRun(SkillCase it, int? rank = null)
    {
        this.it = it;
        BoardCase.Fill(Board, it.Before, it.Next);
        it.Change?.Invoke(Board);
        Skill = Bind(rank ?? it.Rank);
        Board.FrameDone = Watch;
    }

    public BoardWorld Board { get; } = new BoardWorld(1, BoardTestData.Make(chargesInFever: true), 1_000_000).Start();

    public PuzzleStage Stage => Board.Stage;

    public PuzzleSkillBase Skill { get; }

    /// <summary>The seconds for which the skill has worked.</summary>
    public double Seconds => frames * BoardWorld.Step;

    /// <summary>The board after the skill, with ? wherever the case allows any piece. Empty if the case compares no board.</summary>
    public string After =>
        string.Concat(string.Join('/', BoardCase.Show(Board)).Take(it.After.Length).Select((sign, i) => it.After[i] == '?' ? '?' : sign));

    public string Numbers => string.Join(' ', it.Numbers.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Where((_, i) => i % 2 == 0).Select(name => $"{name} {ValueOf(name)}"));

    public bool IsAsExpected => After == it.After && Numbers == it.Numbers;

    /// <summary>Uses the skill as often as the case says.</summary>
    public SkillRun Finish()
    {
        for (var use = 0; use < it.Uses; use++)
        {
            if (use > 0 && !it.KeepsBoard) BoardCase.Fill(Board, it.Before);
            Start();
            Board.RunUntil(MaxFrames, () => Skill.IsInactive);
            if (use + 1 < it.Uses) Board.RunUntil(MaxFrames, () => !Skill.IsRunning);
        }
        Board.Tick(it.LandingFrames);
        return this;
    }

    public SkillRun Start()
    {
        if (Skill.Info.IsPassiveSkill) Stage.Skills.ActivatePassiveSkill(Skill);
        else Stage.Skills.ActivateSkill(ECharaRank.Main);
        return this;
    }

    /// <summary>Gives the skill of the case to its owner. The skills of stickers and helpers are passive.</summary>
    private PuzzleSkillBase Bind(int rank)
    {
        var set = SkillText.Read(it.Kind, it.Row);
        var owner = Board.Charas[rank];
        var isSticker = it.Kind >= ESkillType.All_PowerBuff
            && it.Kind is not (ESkillType.Override_Player_Janken or ESkillType.Override_Player_Batting);
        var isPassive = isSticker || rank >= SkillManager.SlotCount;
        if (isPassive) set.PassiveSkillSetId = 1;
        var skill = isPassive ? new Node("Skill", Stage.Node).Add<PuzzleSkillBase>() : owner.Skill!;
        skill.SetPuzzleStage(Stage, owner, set);
        skill.CharaRank = rank;
        if (isPassive) Stage.PassiveSkillList.Add(skill);
        return skill;
    }

    private void Watch()
    {
        if (Skill is { State: PuzzleSkillBase.ESkillState.Active, IsInactive: false }) frames++;
        stickers = Math.Max(stickers, Stage.Modifiers.StickerBuffMult.Value);
        var (cast, extra) = (Stage.SpawnChooser.SpawnCharaList, Stage.SpawnChooser.ExtraSpawnList);
        if (cast.Count < Board.Charas.Length || extra.Count > 0)
            draw = $"{string.Concat(cast.Select(SignOf).Order())}+{string.Concat(extra.Select(SignOf))}";
        var wasOpen = isOpen;
        isOpen = MiniGameSkills.IsMiniGame(Skill)
            ? Skill.MiniGamePanel.IsActive
            : (Skill.AllowNormalInput || Skill.BattleHooks.OnComboPopStart is not null) && !Stage.FeverEnd.IsProcessingFollowUpEnd;
        if (!isOpen || wasOpen) return;
        BoardCase.Do(Board, it.Moves);
        it.WhileRunning?.Invoke(Board);
    }

    private string ValueOf(string name)
    {
        if (Values.TryGetValue(name, out var value)) return Convert.ToString(value(this), CultureInfo.InvariantCulture)!;
        var signs = string.Concat(BoardCase.Show(Board));
        var owner = name.Length == 1 ? null : Board.Charas[name[0] - 'a'];
        return $"{signs.Where((sign, i) => sign == name[^1] && (owner is null || Board.At(i % 6, i / 6).AssignedPiece!.CharaInfo == owner)).Count()}";
    }

    private char SignOf(SpawnChara spawn) => BoardCase.SignOf(Board, spawn.chara, spawn.type);
}

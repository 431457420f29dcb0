using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>What the signs around the board say. Each text is written anew only when it has changed.</summary>
public sealed class BattleSigns : EngineBehaviour
{
    /// <summary>Of a row of flags: how many, and how much of the picture lies beside them.</summary>
    private const float FlagCount = 10, Margin = 0.037f, Rounding = 0.3f;

    /// <summary>From the first to the second of them one hears the clock; then the large numbers are heard.</summary>
    private const int HurrySeconds = 10, LargeSeconds = 5;

    /// <summary>The villain's blow is announced in three steps, in cents.</summary>
    private const int ThirdHigher = 300;

    /// <summary>Groups that do less than this share of their damage aren't the way to win.</summary>
    private const float Weak = 0.65f;

    /// <summary>Where its sign hangs when there are two.</summary>
    private static readonly float[] BesidePair = [-12, 172];

    public Label? Seconds, EnemyName, LifeNote, FeverNote;
    public Node? Clock, SleepingClock, Thread;

    /// <summary>What the battle is about; its sign hangs only when there is something to say.</summary>
    public Label? Mission;

    /// <summary>What it takes to hurt this villain, beside his life.</summary>
    public Label? Rule;

    /// <summary>Seconds until the villain strikes, beside him.</summary>
    public Label? Threat;

    /// <summary>Life that is left once the collected damage falls.</summary>
    public CommonGauge? SafeLife;
    public Node? SavedLife;

    /// <summary>The flags: a gauge for the fever, then what is left of it, then of the rush.</summary>
    public CommonGauge? Flags, FeverFlags, RushFlags;
    public CutinText? Announcement;
    public BattleOpening? Opening;
    public TeamCard?[] Cards = [];
    public BattleEndWindow? Result;
    public Colour LifeColour = Colour.White, SavedColour = Colour.White;

    private PuzzleStage? stage;
    private float longestRush;
    private int threat;
    private (int Nearness, EEnemyAttackType Attack) announced = (-1, EEnemyAttackType.None);
    private (int Seconds, ulong Life, ulong Saved, int Fever) shown = (-1, ulong.MaxValue, 0, -1);

    public void Setup(PuzzleStage battle)
    {
        stage = battle;
        EnemyName?.Text = battle.StageInfo.EnemyData.Name;
        var rule = NameRule(battle.Rules);
        if (rule != "") Rule?.Text = AppText.Common(rule, battle.Rules.RuleMinBlockCount);
        for (var i = 0; i < Cards.Length; i++) Cards[i]?.Setup(battle, i);
        // A fever brings them all at once.
        foreach (var late in (Node?[])[SleepingClock, FeverFlags?.Node.Parent]) PreparePictures(late, true);
    }

    public void Call(string text) => Announcement?.Show(text, 0.6f);

    protected override void LateUpdate()
    {
        if (stage is not { } battle) return;
        ShowTime(battle);
        ShowLife(battle);
        ShowFever(battle);
        Show(Rule?.Node.Parent, Rule is { Text.Length: > 0 } && DoesRuleHold(battle));
        Show(Mission?.Node.Parent, Mission is { Text.Length: > 0 } && !battle.Rush.IsRushTime);
        ShowThreat(battle.Fever.IsFollowUpTime || battle.FeverEnd.IsWaitFollowUpEnd
            || battle.Rush.IsRushTime || battle.Clock.IsGameTimeOver
                ? default
                : battle.BossPortrait.Attacks.Threat);
    }

    /// <summary>The text about whatever makes usual groups count for little or nothing.</summary>
    private static string NameRule(BattleRules rules) => rules switch
    {
        { RuleMinBlockCount: > BattleRules.UsualGroup } => "RuleGroup",
        { RuleMinDamage: > 0 } => "RuleLarge",
        { RuleForceDamage: > 0 } => "RuleMany",
        { RuleNormalDamageMult: > 0 and < Weak, FollowUpDmgMultiplyer: > 1 } => "RuleFever",
        { RuleNormalDamageMult: > 0 and < Weak } => "RuleSkill",
        { RuleMinTotemSize: > 1 } => "RuleSquare",
        _ => "",
    };

    /// <summary>In the rush he has no life left, but groups are as large as before. Squares form in a fever only.</summary>
    private static bool DoesRuleHold(PuzzleStage battle) =>
        battle.Rush.IsRushTime
            ? battle.Rules.RuleMinBlockCount > BattleRules.UsualGroup
            : NameRule(battle.Rules) != "RuleSquare" || battle.Fever.FollowUpTimer > 0;

    private void ShowThreat((float Seconds, EEnemyAttackType Attack) coming)
    {
        var time = coming.Seconds;
        var near = time switch { <= 0 => -1, <= 1 => 2, <= 2.5f => 1, _ => 0 };
        // It rises as the blow comes nearer, and tells of another one that overtakes it.
        if (near >= 0 && (near, coming.Attack) != announced)
            AudioManager.Instance.PlaySound(SoundId.SE_0600_SkillChargeEffect, false, near * ThirdHigher, 0);
        announced = (near, coming.Attack);
        var seconds = (int)MathF.Ceiling(time);
        if (seconds == threat) return;
        threat = seconds;
        Threat?.Text = seconds.ToString(CultureInfo.InvariantCulture);
        Show(Threat?.Node.Parent, seconds > 0);
        if (seconds > 0 && stage is { BossPortrait: { EnemyCount: 2, Attacks.Threatening: { } who } boss }) HangBeside(who == boss.Model1 ? 0 : 1);
    }

    private void HangBeside(int villain)
    {
        if (Threat?.Node.Parent is { } sign) sign.LocalPosition = sign.LocalPosition with { X = BesidePair[villain] };
    }

    private void ShowTime(PuzzleStage battle)
    {
        var sleeps = battle.Fever.FollowUpTimer > 0 || (battle.IsPaused && !battle.Rush.IsRushTime);
        // In the rush the hits are counted in its place.
        var ticks = !sleeps && !battle.Rush.IsRushTime;
        Show(Clock, ticks);
        Show(SleepingClock, sleeps);
        Show(Thread, ticks || sleeps);
        var seconds = (int)MathF.Ceiling(battle.Clock.RemainingTime);
        if (seconds == shown.Seconds) return;
        shown.Seconds = seconds;
        Seconds?.Text = seconds.ToString(CultureInfo.InvariantCulture);
        // The large digits tick by themselves; a rush has none.
        var last = battle.Rush.IsRushTime ? 0 : LargeSeconds;
        if (!sleeps && seconds > last && seconds <= HurrySeconds && battle.End.ClearState == EClearState.Playing)
            PlaySound(SoundId.SE_0540_CountDown);
    }

    private void ShowLife(PuzzleStage battle)
    {
        var boss = battle.BossPortrait;
        var saved = battle.Fever.IsFollowUpTime || battle.FeverEnd.IsWaitFollowUpEnd ? battle.Fever.FollowUpDamage : 0;
        if (boss.Life == shown.Life && saved == shown.Saved) return;
        (shown.Life, shown.Saved) = (boss.Life, saved);
        Show(SavedLife, saved > 0);
        if (boss.MaxLife > 0) SafeLife?.SetGaugeRate(boss.Life > saved ? (boss.Life - saved) / (float)boss.MaxLife : 0);
        LifeNote?.Text = saved > 0 ? $"ためた 力 {saved:n0}" : $"{boss.Life:n0} / {boss.MaxLife:n0}";
        LifeNote?.Colour = saved > 0 ? SavedColour : LifeColour;
    }

    private void ShowFever(PuzzleStage battle)
    {
        var isFever = battle.Fever.FollowUpTimer > 0;
        Switch(Flags, !isFever && !battle.Rush.IsRushTime, battle.Rules.FollowUpActiveCount <= 0 || battle.IsSettingUpGame
            ? 0
            : 1 - Math.Max(battle.Fever.FollowUpCounter, 0) / battle.Rules.FollowUpActiveCount);
        Switch(FeverFlags, isFever, battle.Fever.FollowUpActiveTime <= 0 ? 0 : battle.Fever.FollowUpTimer / battle.Fever.FollowUpActiveTime);
        Switch(RushFlags, battle.Rush.IsRushTime, RushShare(battle));
        var left = isFever ? (int)MathF.Ceiling(battle.Fever.FollowUpTimer)
            : battle.Rush.IsRushTime ? (int)MathF.Ceiling(battle.Clock.RemainingTime) : 0;
        if (left == shown.Fever) return;
        shown.Fever = left;
        FeverNote?.Text = left > 0 ? $"あと {left}びょう" : "フィーバー";
    }

    private float RushShare(PuzzleStage battle)
    {
        longestRush = battle.Rush.IsRushTime ? Math.Max(longestRush, battle.Clock.RemainingTime) : 0;
        return longestRush == 0 ? 0 : battle.Clock.RemainingTime / longestRush;
    }

    // The gauge lies on the lit half of its flags, and a flag is lit or not.
    private static void Switch(CommonGauge? gauge, bool shows, float share)
    {
        share = share <= 0 ? 0 : Margin + (1 - 2 * Margin) * MathF.Round(share * FlagCount + Rounding) / FlagCount;
        if (gauge?.Node.Parent is not { } flags) return;
        Show(flags, shows);
        if (!shows || gauge.CurrentRate == share) return;
        // It fills and empties flag by flag in a moment, not at once.
        gauge.SetGaugeRate(gauge.CurrentRate + (share - gauge.CurrentRate) * Math.Min(1, gauge.World.DeltaTime * 10));
    }

    private static void Show(Node? sign, bool shows)
    {
        if (sign is not null && sign.IsActiveSelf != shows) sign.SetActive(shows);
    }
}

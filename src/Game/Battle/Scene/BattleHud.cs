using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The signs around the board, such as the time, the villain's life and the fever.</summary>
public sealed class BattleHud : EngineBehaviour
{
    /// <summary>
    /// For gauges made of flags: the number of flags, the empty share on either side of the picture, and the part of a flag that is added before the
    /// value is rounded to whole flags.
    /// </summary>
    private const float FlagsPerGauge = 10, GaugeMargin = 0.037f, FlagRoundingBias = 0.3f;

    /// <summary>Seconds left when the clock begins to tick, and when the large digits of the countdown take over the sound.</summary>
    private const int HurrySeconds = 10, LargeDigitsSeconds = 5;

    /// <summary>The sound that warns of an attack is repeated as the attack comes nearer, each time higher by this many cents.</summary>
    private const int AttackWarningPitchStep = 300;

    /// <summary>If the enemy's rules reduce the damage of matched groups to less than this share, a sign says what works better.</summary>
    private const float WeakDamageMultiplierLimit = 0.65f;

    /// <summary>The x positions of the sign that warns of an attack, beside the first and the second of two villains.</summary>
    private static readonly float[] AttackSignPlaces = [-12, 172];

    public Label? Seconds, EnemyName, LifeNote, FeverNote;
    public Node? Clock, SleepingClock, SignThread;

    /// <summary>The text on the mission sign. This sign is hidden in the rush, and while it has no text.</summary>
    public Label? MissionLabel;

    /// <summary>What works best against this villain, shown beside the life gauge.</summary>
    public Label? RuleLabel;

    /// <summary>Seconds until the villain attacks, shown beside the villain.</summary>
    public Label? AttackCountdownLabel;

    /// <summary>The life that remains once the damage collected in the fever is dealt.</summary>
    public CommonGauge? PredictedLifeGauge;
    public Node? CollectedDamageNode;

    /// <summary>The gauges made of flags: the charge of the fever, the time left of it, and the time left of the rush.</summary>
    public CommonGauge? FeverChargeGauge, FeverTimeGauge, RushTimeGauge;
    public CutinText? Announcement;
    public BattleOpening? Opening;
    public PairMemberCard?[] PairMemberCards = [];
    public BattleEndWindow? EndWindow;
    public Colour LifeTextColour = Colour.White, CollectedDamageTextColour = Colour.White;

    private PuzzleStage? stage;
    private float fullRushSeconds;
    private int shownAttackCountdown;
    private (int Nearness, EEnemyAttackType Attack) lastWarnedAttack = (-1, EEnemyAttackType.None);
    private (int Seconds, ulong Life, ulong Saved, int Fever) shownValues = (-1, ulong.MaxValue, 0, -1);

    public void Setup(PuzzleStage battle)
    {
        stage = battle;
        EnemyName?.Text = battle.StageInfo.EnemyData.Name;
        var rule = FindRuleTextKey(battle.Rules);
        if (rule != "") RuleLabel?.Text = AppText.Common(rule, battle.Rules.RuleMinBlockCount);
        for (var i = 0; i < PairMemberCards.Length; i++) PairMemberCards[i]?.Setup(battle, i);
        // When a fever begins, several signs appear at the same moment, so their pictures are unpacked in advance.
        foreach (var late in (Node?[])[SleepingClock, FeverTimeGauge?.Node.Parent]) PreloadPictures(late, true);
    }

    public void Announce(string text) => Announcement?.Show(text, 0.6f);

    protected override void LateUpdate()
    {
        if (stage is not { } battle) return;
        ShowTime(battle);
        ShowLife(battle);
        ShowFever(battle);
        ShowSign(RuleLabel?.Node.Parent, RuleLabel is { Text.Length: > 0 } && IsRuleRelevantNow(battle));
        ShowSign(MissionLabel?.Node.Parent, MissionLabel is { Text.Length: > 0 } && !battle.Rush.IsRushTime);
        ShowComingAttack(battle.Fever.IsFollowUpTime || battle.FeverEnd.IsWaitFollowUpEnd
            || battle.Rush.IsRushTime || battle.Clock.IsGameTimeOver
                ? default
                : battle.BossPortrait.Attacks.NextAttack);
    }

    /// <summary>Returns the key of the text that says what works best under these rules. Empty if there is none.</summary>
    private static string FindRuleTextKey(BattleRuleSet rules) => rules switch
    {
        { RuleMinBlockCount: > BattleRuleSet.DefaultGroupSize } => "RuleGroup",
        { RuleMinDamage: > 0 } => "RuleLarge",
        { RuleForceDamage: > 0 } => "RuleMany",
        { RuleNormalDamageMult: > 0 and < WeakDamageMultiplierLimit, FollowUpDmgMultiplyer: > 1 } => "RuleFever",
        { RuleNormalDamageMult: > 0 and < WeakDamageMultiplierLimit } => "RuleSkill",
        { RuleMinTotemSize: > 1 } => "RuleSquare",
        _ => "",
    };

    /// <summary>
    /// Returns whether the advice in <see cref="RuleLabel"/> matters now. In the rush, only advice about group size does. Advice about squares matters
    /// only during a fever.
    /// </summary>
    private static bool IsRuleRelevantNow(PuzzleStage battle) =>
        battle.Rush.IsRushTime
            ? battle.Rules.RuleMinBlockCount > BattleRuleSet.DefaultGroupSize
            : FindRuleTextKey(battle.Rules) != "RuleSquare" || battle.Fever.FollowUpTimer > 0;

    private void ShowComingAttack((float Seconds, EEnemyAttackType Attack) coming)
    {
        var time = coming.Seconds;
        var near = time switch { <= 0 => -1, <= 1 => 2, <= 2.5f => 1, _ => 0 };
        // The sound plays when the sign begins to announce an attack, and again in a higher tone as the attack comes nearer.
        if (near >= 0 && (near, coming.Attack) != lastWarnedAttack)
            AudioManager.Instance.PlaySound(SoundId.SE_0600_SkillChargeEffect, false, near * AttackWarningPitchStep, 0);
        lastWarnedAttack = (near, coming.Attack);
        var seconds = (int)MathF.Ceiling(time);
        if (seconds == shownAttackCountdown) return;
        shownAttackCountdown = seconds;
        AttackCountdownLabel?.Text = seconds.ToString(CultureInfo.InvariantCulture);
        ShowSign(AttackCountdownLabel?.Node.Parent, seconds > 0);
        if (seconds > 0 && stage is { BossPortrait: { EnemyCount: 2, Attacks.NextAttacker: { } who } boss })
            PlaceAttackSign(who == boss.Model1 ? 0 : 1);
    }

    private void PlaceAttackSign(int villain)
    {
        if (AttackCountdownLabel?.Node.Parent is { } sign) sign.LocalPosition = sign.LocalPosition with { X = AttackSignPlaces[villain] };
    }

    private void ShowTime(PuzzleStage battle)
    {
        var sleeps = (battle.Fever.FollowUpTimer > 0 && !battle.Rules.FollowUpTimePasses) || (battle.IsPaused && !battle.Rush.IsRushTime);
        // In the rush the number of hits is shown in the clock's place.
        var ticks = !sleeps && !battle.Rush.IsRushTime;
        ShowSign(Clock, ticks);
        ShowSign(SleepingClock, sleeps);
        ShowSign(SignThread, ticks || sleeps);
        var seconds = (int)MathF.Ceiling(battle.Clock.RemainingTime);
        if (seconds == shownValues.Seconds) return;
        shownValues.Seconds = seconds;
        Seconds?.Text = seconds.ToString(CultureInfo.InvariantCulture);
        // In the last seconds the large digits make the sound. The rush has no such digits, so the ticking goes on to the end.
        var last = battle.Rush.IsRushTime ? 0 : LargeDigitsSeconds;
        if (!sleeps && seconds > last && seconds <= HurrySeconds && battle.End.ClearState == EClearState.Playing)
            PlaySound(SoundId.SE_0540_CountDown);
    }

    private void ShowLife(PuzzleStage battle)
    {
        var boss = battle.BossPortrait;
        var saved = battle.FeverEnd.IsBlowPending ? battle.Fever.CollectedDamage : 0;
        if (boss.Life == shownValues.Life && saved == shownValues.Saved) return;
        (shownValues.Life, shownValues.Saved) = (boss.Life, saved);
        ShowSign(CollectedDamageNode, saved > 0);
        // Some villains take no damage from a weak blow.
        var blow = battle.Damage.CheckDamageRules(saved, false, true);
        if (boss.MaxLife > 0) PredictedLifeGauge?.SetGaugeRate(boss.Life > blow ? (boss.Life - blow) / (float)boss.MaxLife : 0);
        LifeNote?.Text = saved > 0 ? $"ためた 力 {saved:n0}" : $"{boss.Life:n0} / {boss.MaxLife:n0}";
        LifeNote?.Colour = saved > 0 ? CollectedDamageTextColour : LifeTextColour;
    }

    private void ShowFever(PuzzleStage battle)
    {
        var isFever = battle.Fever.FollowUpTimer > 0;
        SetGauge(FeverChargeGauge, !isFever && !battle.Rush.IsRushTime, battle.Rules.FollowUpActiveCount <= 0 || battle.IsSettingUpGame
            ? 0
            : 1 - Math.Max(battle.Fever.FollowUpCounter, 0) / battle.Rules.FollowUpActiveCount);
        SetGauge(FeverTimeGauge, isFever, battle.Fever.FollowUpActiveTime <= 0 ? 0 : battle.Fever.FollowUpTimer / battle.Fever.FollowUpActiveTime);
        SetGauge(RushTimeGauge, battle.Rush.IsRushTime, GetRemainingRushShare(battle));
        var left = isFever ? (int)MathF.Ceiling(battle.Fever.FollowUpTimer)
            : battle.Rush.IsRushTime ? (int)MathF.Ceiling(battle.Clock.RemainingTime) : 0;
        if (left == shownValues.Fever) return;
        shownValues.Fever = left;
        FeverNote?.Text = left > 0 ? $"あと {left}びょう" : "フィーバー";
    }

    private float GetRemainingRushShare(PuzzleStage battle)
    {
        fullRushSeconds = battle.Rush.IsRushTime ? Math.Max(fullRushSeconds, battle.Clock.RemainingTime) : 0;
        return fullRushSeconds == 0 ? 0 : battle.Clock.RemainingTime / fullRushSeconds;
    }

    // Shows or hides a gauge made of flags. A visible one moves towards the given share, rounded to whole flags.
    private static void SetGauge(CommonGauge? gauge, bool shows, float share)
    {
        share = share <= 0 ? 0 : GaugeMargin + (1 - 2 * GaugeMargin) * MathF.Round(share * FlagsPerGauge + FlagRoundingBias) / FlagsPerGauge;
        if (gauge?.Node.Parent is not { } flags) return;
        ShowSign(flags, shows);
        if (!shows || gauge.CurrentRate == share) return;
        gauge.SetGaugeRate(gauge.CurrentRate + (share - gauge.CurrentRate) * Math.Min(1, gauge.World.DeltaTime * 10));
    }

    private static void ShowSign(Node? sign, bool shows)
    {
        if (sign is not null && sign.IsActiveSelf != shows) sign.SetActive(shows);
    }
}

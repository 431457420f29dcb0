using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>What the signs around the board say. Each text is written anew only when it has changed.</summary>
public sealed class BattleSigns : EngineBehaviour
{
    /// <summary>Of a row of flags: how many, and how much of the picture lies beside them.</summary>
    private const float FlagCount = 10, Margin = 0.037f, Rounding = 0.3f;

    public Label? Seconds, EnemyName, LifeNote, FeverNote;
    public Node? Clock, SleepingClock;

    /// <summary>Life that is left once the collected damage falls.</summary>
    public CommonGauge? SafeLife;
    public Node? SavedLife;

    /// <summary>The flags: a gauge for the fever, then what is left of it, then of the rush.</summary>
    public CommonGauge? Flags, FeverFlags, RushFlags;
    public CutinText? Announcement;
    public TeamCard?[] Cards = [];
    public ResultPage? Result;
    public Colour LifeColour = Colour.White, SavedColour = Colour.White;

    private PuzzleStage? stage;
    private float longestRush;
    private (int Seconds, ulong Life, ulong Saved, int Fever) shown = (-1, ulong.MaxValue, 0, -1);

    public void Setup(PuzzleStage battle)
    {
        stage = battle;
        if (EnemyName is not null) EnemyName.Text = battle.StageInfo.EnemyData.Name;
        for (var i = 0; i < Cards.Length; i++) Cards[i]?.Setup(battle, i);
    }

    public void Call(string text) => Announcement?.Show(text, 0.6f);

    protected override void LateUpdate()
    {
        if (stage is not { } battle) return;
        ShowTime(battle);
        ShowLife(battle);
        ShowFever(battle);
    }

    private void ShowTime(PuzzleStage battle)
    {
        var sleeps = battle.FollowUpTimer > 0;
        // In the rush the hits are counted in its place.
        var ticks = !sleeps && !battle.IsRushTime;
        if (Clock is not null && Clock.IsActiveSelf != ticks) Clock.SetActive(ticks);
        if (SleepingClock is not null && SleepingClock.IsActiveSelf != sleeps) SleepingClock.SetActive(sleeps);
        var seconds = (int)MathF.Ceiling(battle.RemainingTime);
        if (seconds == shown.Seconds) return;
        shown.Seconds = seconds;
        Write(Seconds, seconds.ToString(CultureInfo.InvariantCulture));
    }

    private void ShowLife(PuzzleStage battle)
    {
        var boss = battle.BossPortrait;
        var saved = battle.IsFollowUpTime || battle.IsWaitFollowUpEnd ? battle.FollowUpDamage : 0;
        if (boss.Life == shown.Life && saved == shown.Saved) return;
        (shown.Life, shown.Saved) = (boss.Life, saved);
        if (SavedLife is not null && SavedLife.IsActiveSelf != saved > 0) SavedLife.SetActive(saved > 0);
        if (boss.MaxLife > 0) SafeLife?.SetGaugeRate(boss.Life > saved ? (boss.Life - saved) / (float)boss.MaxLife : 0);
        Write(LifeNote, saved > 0 ? $"ためた ちから {saved:n0}" : $"{boss.Life:n0} / {boss.MaxLife:n0}");
        if (LifeNote is not null) LifeNote.Colour = saved > 0 ? SavedColour : LifeColour;
    }

    private void ShowFever(PuzzleStage battle)
    {
        var isFever = battle.FollowUpTimer > 0;
        Switch(Flags, !isFever && !battle.IsRushTime, battle.FollowUpActiveCount <= 0 ? 0 : 1 - Math.Max(battle.FollowUpCounter, 0) / battle.FollowUpActiveCount);
        Switch(FeverFlags, isFever, battle.FollowUpActiveTime <= 0 ? 0 : battle.FollowUpTimer / battle.FollowUpActiveTime);
        Switch(RushFlags, battle.IsRushTime, RushShare(battle));
        var left = isFever ? (int)MathF.Ceiling(battle.FollowUpTimer) : battle.IsRushTime ? (int)MathF.Ceiling(battle.RemainingTime) : 0;
        if (left == shown.Fever) return;
        shown.Fever = left;
        Write(FeverNote, left > 0 ? $"あと {left}びょう" : "フィーバー");
    }

    private float RushShare(PuzzleStage battle)
    {
        longestRush = battle.IsRushTime ? Math.Max(longestRush, battle.RemainingTime) : 0;
        return longestRush == 0 ? 0 : battle.RemainingTime / longestRush;
    }

    // The gauge lies on the lit half of its flags, and a flag is lit or not.
    private static void Switch(CommonGauge? gauge, bool shows, float share)
    {
        share = share <= 0 ? 0 : Margin + (1 - 2 * Margin) * MathF.Round(share * FlagCount + Rounding) / FlagCount;
        if (gauge?.Node.Parent is not { } flags) return;
        if (flags.IsActiveSelf != shows) flags.SetActive(shows);
        if (!shows || gauge.CurrentRate == share) return;
        // It fills and empties flag by flag in a moment, not at once.
        gauge.SetGaugeRate(gauge.CurrentRate + (share - gauge.CurrentRate) * Math.Min(1, gauge.World.DeltaTime * 10));
    }

    private static void Write(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }
}

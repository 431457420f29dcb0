/*
 * Runs both mini-games as skill steps: CreateRoutine picks PlayJanken or PlayBatting by the
 * skill's type, and these decide the outcome while the panels only show it and report the input.
 * MakePanel builds the panel and leaves it off; the games fetch their component from
 * Skill.MiniGamePanel and register its Hide for the end. The skill's parameters differ in meaning:
 * for rock, paper, scissors ParamA counts rounds of popping, ParamB is their damage and ParamC the
 * gauge share after a loss, while for batting ParamA is the damage, ParamB the share, and ParamC
 * and ParamD set the ball's time.
 */
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Characters;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.MiniGames.RockPaperScissorSkill;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.MiniGames;

/// <summary>Skills that play a mini-game against the enemy. A success damages the enemy; a failure can change the skill gauges.</summary>
internal sealed class MiniGameSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float TimeToChoose = 10, ShowTime = 0.5f, ResultTime = 1.5f, ResultPause = 0.1f;
    private const int MaxHits = 3;

    public static bool IsMiniGame(PuzzleSkillBase skill) =>
        skill.Info.SkillSet?.SkillType is Enemy_Janken or Enemy_Batting or Override_Player_Janken or Override_Player_Batting;

    /// <summary>Returns the amount at which the gauge of a mini-game skill is full, or null if the skill's usual amount applies.</summary>
    public static int? FullChargeOf(PuzzleSkillBase skill) =>
        skill.Info.SkillSet?.SkillType is Override_Player_Janken or Override_Player_Batting
        && skill.Info.SkillData is { ParamE: >= 100 and var charge }
            ? charge / 100
            : null;

    public static Node MakePanel(PuzzleSkillBase skill)
    {
        var isJanken = skill.Info.SkillSet?.SkillType is Enemy_Janken or Override_Player_Janken;
        var template = ResourceManager.LoadAsset<Template>(isJanken ? "SkillRockPaperScissors" : "BattingBattleTap");
        var root = skill.Stage.View.BottomAreaRoot ?? skill.Node;
        // Without a template an empty node takes its place, and GetOrAdd below gives it the
        // component that the games look for.
        var panel = EngineBehaviour.InstantiateTemplate(template, root) ?? new Node("Game", root);
        var sign = isJanken ? panel.GetOrAdd<RockPaperScissorSkill>().GaugeSprite : panel.GetOrAdd<BattingSkill>().GaugeSprite;
        // The sign needs a player's skill with a ParamE of at least 100: 250 gives a full charge
        // of 2, while 99 gives null and no sign.
        if (FullChargeOf(skill) is not null) skill.Stage.View.SkillView.SetMiniGameSign(skill.CharaRank, sign);
        panel.GetInChildren<CharaController>(true)?.Show((skill.Info.CharaInfo ?? skill.Stage.MainCharaInfo).Chara?.UnitId ?? 0);
        panel.SetActive(false);
        return panel;
    }

    /// <summary>
    /// The player's batting passes its ending to RunEraseSteps, whereas PlayJanken shows its own
    /// ending before the damage. Any other kind gives null.
    /// </summary>
    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Enemy_Janken => RunEraseSteps(PlayJanken(isTrick: false)),
        Override_Player_Janken => RunEraseSteps(PlayJanken(isTrick: true)),
        Enemy_Batting => RunEraseSteps(PlayBatting(false)),
        Override_Player_Batting => RunEraseSteps(PlayBatting(true), ShowEnding()),
        _ => null,
    };

    /// <param name="isTrick">Whether all three buttons turn into the same hand, and the player wins.</param>
    private IEnumerator<Wait?> PlayJanken(bool isTrick)
    {
        var panel = Skill.MiniGamePanel.Get<RockPaperScissorSkill>()!;
        var leave = UndoAtEnd(panel.Hide);
        var hand = isTrick ? (ERockPaperScissor)Skill.World.Random.Next(3) : ERockPaperScissor.None;
        int result;
        do
        {
            // Restarts the skill's timer in each round, so that the skill doesn't end during the game.
            Skill.SetActiveSeconds(IndefiniteSeconds);
            panel.Show(hand);
            // Show has set Selected back to None, so each round waits for a new choice, for at
            // most 10 seconds of game time.
            for (var left = TimeToChoose; left > 0 && panel.Selected == ERockPaperScissor.None; left -= Engine.GameDeltaTime) yield return null;
            var isLate = panel.Selected == ERockPaperScissor.None;
            if (isLate) panel.SetSelected(isTrick ? hand : ERockPaperScissor.Rock);
            // The result is drawn first, whatever hand was chosen: -1, 0 or 1, as the upper bound
            // is excluded. ShowEnemyHand then finds the hand that fits: for Rock and 1 it is (0 -
            // 1 + 3) % 3 = 2, Scissor. A late player loses, except in the trick game.
            result = isTrick ? 1 : isLate ? -1 : Skill.World.Random.Next(-1, 2);
            panel.ShowEnemyHand(result);
            if (result < 0) Stage.Events.ConditionCheckJankenLost();
            yield return Wait.Seconds(ShowTime);
            panel.ShowWinLose();
            yield return Wait.Seconds(ResultTime);
            // In a do loop, continue jumps to the condition, so a win or a loss leaves the loop
            // here and only a draw prepares another round.
            if (result != 0) continue;
            panel.ReshowPrep();
            yield return Wait.Seconds(ShowTime);
        }
        while (result == 0);
        // Hides the panel now and not at the end of the skill, so that it doesn't cover the ending
        // and the popping pieces.
        leave.Dispose();
        if (isTrick) yield return StartStep(ShowEnding());
        if (result < 0) ChargeTeamSkillGauges(ParamC, false);
        else yield return StartStep(PopAndHit());
    }

    private IEnumerator<Wait?> PopAndHit()
    {
        // Each round picks anew from the same shape. A round that finds no pieces is skipped
        // without a pause, but the next one is still tried.
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            if (Picker.PickedPieces.Count == 0) continue;
            // Clamped before the cast, as a negative number has no meaningful value as ulong.
            PopAsCombo(Picker.PickedPieces, 1, damage: (ulong)Math.Max(0, ParamB));
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>Throws up to three balls, each faster than the one before. The game ends with the first miss.</summary>
    private IEnumerator<Wait?> PlayBatting(bool isOwn)
    {
        var panel = Skill.MiniGamePanel.Get<BattingSkill>()!;
        UndoAtEnd(panel.Hide);
        Stage.Board.SetAllDisabled(false);
        Stage.Board.ArePiecesWatchingMiniGame = true;
        UndoAtEnd(() => Stage.Board.ArePiecesWatchingMiniGame = false);
        // Life is checked before each ball, so the game also ends without a miss once the boss has
        // none left.
        for (var hits = 0; hits < MaxHits && Stage.BossPortrait.Life > 0; hits++)
        {
            // With a ParamC of 2 and a ParamD of 0.4, the balls take 2, 1.6 and 1.2 seconds.
            panel.Throw(ChooseBallThrowType(hits), ParamC - ParamD * hits);
            do yield return null;
            while (!panel.IsAnimDone && !(panel.IsSwingPressed && AcceptsSwing));
            // A tap outside the moment for a hit ends the wait too and is a miss, as is a ball
            // that has flown past.
            var isHit = !panel.IsAnimDone && panel.CheckBat();
            if (isHit)
            {
                panel.PlayHomeRun();
                Stage.BossPortrait.Model1?.PlayHit(default);
            }
            else panel.PlayStrike();
            yield return Wait.Seconds(ResultPause);
            yield return Wait.Until(() => panel.IsResultDone);
            yield return Wait.Seconds(ResultPause);
            // IsResultDone looks at the hit's animation first, so a hit left on would hide a later
            // miss from it.
            panel.ResetBall();
            if (!isHit)
            {
                ChargeTeamSkillGauges(ParamB, isOwn);
                yield break;
            }
            yield return StartStep(DealFixedDamage((ulong)Math.Max(0, ParamA), ResultPause));
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>Whether a tap can be a swing: not on the pause button, and not while the game is paused.</summary>
    private bool AcceptsSwing => !Stage.IsPaused && Stage.Node.FindDeep("Pause")?.Get<Selectable>() is not { State: SelectableState.Pressed };

    /// <summary>
    /// The first number of the shape for this ball selects the throw, so 2 gives Shake. If it is
    /// missing or outside 1 to 3, a random throw from 1 to 3 is used.
    /// </summary>
    private BattingSkill.ThrowType ChooseBallThrowType(int hits)
    {
        var shape = hits switch { 0 => ShapeDataA, 1 => ShapeDataB, _ => ShapeDataC };
        return (BattingSkill.ThrowType)(shape is { OrderNo: [var first, ..] } && first is >= 1 and <= 3 ? first : Skill.World.Random.Next(1, 4));
    }

    /// <summary>
    /// The share is relative to each skill's own full amount: 0.25 of a skill that needs 20 adds 5.
    /// A slot without a skill gets 0.
    /// </summary>
    private void ChargeTeamSkillGauges(float share, bool fromSkill)
    {
        AudioManager.Instance.PlaySound(SoundId.SE_1010_TotemCharge, false, 0, 0);
        for (var slot = 0; slot < (int)ECharaRank.Num; slot++)
            ChargeGauge(slot, share * (Stage.Skills.GetPlayerSkill(slot)?.SkillActivateCount ?? 0), fromSkill);
    }
}

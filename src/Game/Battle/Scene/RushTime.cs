using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows the rush, the extra time after a win, in which the leader hits the villain with a toy mallet.</summary>
public sealed class RushTime : EngineBehaviour
{
    /// <summary>The sound of the mallet rises by a semitone (100 cents) after every few blows.</summary>
    private const int SemitoneCents = 100, BlowsPerSemitone = 3;

    private const float FadeTime = 0.25f;

    private static readonly SoundId[] BlowSounds =
        [SoundId.SE_2152_BattleCommon_0052, SoundId.SE_2153_BattleCommon_0053, SoundId.SE_2154_BattleCommon_0054];

    public PuzzleStage? Stage;

    /// <summary>Displays that are only visible during the rush.</summary>
    public CanvasGroup?[] RushDisplays = [];
    public OneShotEffect? Intro;

    /// <summary>The text in the intro that says how long the rush lasts.</summary>
    public Label? DurationLabel;

    /// <summary>Plays the blow of the leader's mallet.</summary>
    public ClipPlayer? MalletClipPlayer;

    /// <summary>The figure of the partner, who cheers.</summary>
    public ModelControl? Partner;

    /// <summary>The coins that fly out of the villain at each blow of the mallet.</summary>
    public ParticleEmitter?[] CoinEmitters = [];
    public Label? HitCountLabel;
    public ClipPlayer? HitCountClipPlayer;

    private ModelControl? leader, partnerModel;
    private PuzzleBoss? boss;
    private int blows, popCountBefore, shownHitCount = -1;
    private IDisposable[] loopingSounds = [];

    public PuzzleChara? MainChara { get; private set; }

    public bool IsIntroDone => Intro is null || Intro.IsComplete;

    public void SetMainChara(PuzzleChara chara) => MainChara = chara;

    /// <summary>Unpacks the pictures of the rush in advance, as it begins in a moment.</summary>
    public void Preload()
    {
        foreach (var effect in (Node?[])
        [
            .. RushDisplays.Select(effect => effect?.Node), Intro?.Node,
            Stage?.View.Hud?.SleepingClock, Stage?.View.Hud?.RushTimeGauge?.Node.Parent,
        ])
            PreloadPictures(effect, true);
        if (Stage?.CharaList.ElementAtOrDefault(1)?.Chara is { } friend) CharaController.LoadFigureAsset(friend.UnitId)?.Picture.Preload();
    }

    public void StartRushTimeIntro(ModelControl? leader, ModelControl? sub, PuzzleBoss boss, float seconds)
    {
        (this.leader, this.partnerModel, this.boss) = (leader, sub, boss);
        leader?.SetCurrentAction(ModelControl.EMotion.Rush, ModelControl.EMotion.None, true);
        boss.HideAuras();
        PlaySound(SoundId.SE_1030_RushTimeStart);
        PlayBgm(SoundId.BGM_07_BattleOverKill);
        DurationLabel?.Text = $"{MathF.Ceiling(seconds):0}びょうかん たたけ！";
        Intro?.PlayEffect();
    }

    public void StartRushTime()
    {
        blows = 0;
        popCountBefore = WholeBattlePopCount;
        foreach (var effect in RushDisplays)
        {
            if (effect is null) continue;
            effect.Node.SetActive(true);
            StartRoutine(CoFade(effect, 0, 1));
        }
        if (partnerModel?.Chara is { Chara: { } unit }) Partner?.SetFigure(unit.UnitId);
        Partner?.SetCurrentAction(ModelControl.EMotion.Win, ModelControl.EMotion.None, true);
        boss?.HideSecondVillain();
        boss?.Animator?.Play("Rush");
        ResumeLoopingSounds();
    }

    /// <summary>Stops the looping sounds of the rush, when the battle is paused or the rush ends.</summary>
    public void PauseLoopingSounds()
    {
        foreach (var loop in loopingSounds) loop.Dispose();
        loopingSounds = [];
    }

    public void ResumeLoopingSounds()
    {
        if (Stage is not { Rush.IsRushTime: true } || loopingSounds.Length > 0) return;
        loopingSounds = [PlayLoopingSound(SoundId.SE_1040_RushLoop)];
        if (MainChara is { Chara: { HasVoice: true } unit })
            loopingSounds = [.. loopingSounds, AudioManager.Instance.PlayVoiceLoop(this, "Chara" + unit.UnitId, SoundId.V_RushLoop)];
    }

    public void EndRushEffects()
    {
        foreach (var effect in RushDisplays)
            if (effect is not null) StartRoutine(CoFade(effect, effect.Alpha, 0));
    }

    /// <summary>Lets the villain fall. Returns how many seconds that takes.</summary>
    public float EndRushTime()
    {
        PauseLoopingSounds();
        leader?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        PlaySound(SoundId.SE_1060_RushTimeFinish);
        if (boss?.Animator is not { } animator || !animator.HasState("Die")) return 0;
        animator.Play("Die");
        return animator.GetCurrentStateLength();
    }

    public void PlayHitEffect()
    {
        PlaySound(BlowSounds[blows % BlowSounds.Length]);
        AudioManager.Instance.PlaySound(SoundId.SE_1050_RushHit, false, blows++ / BlowsPerSemitone * SemitoneCents, 0);
        RestartClip(MalletClipPlayer);
        foreach (var coins in CoinEmitters) coins?.Play();
    }

    // Counts each piece that pops as a hit. The counter appears with the first one.
    protected override void LateUpdate()
    {
        if (MalletClipPlayer is not { IsActive: true } || WholeBattlePopCount - popCountBefore is var hits && hits == shownHitCount) return;
        shownHitCount = hits;
        HitCountClipPlayer?.Node.SetActive(hits > 0);
        HitCountLabel?.Text = hits.ToString(CultureInfo.InvariantCulture);
        RestartClip(HitCountClipPlayer);
    }

    private IEnumerator<Wait?> CoFade(CanvasGroup effect, float from, float to)
    {
        for (var time = 0f; time < FadeTime; time += World.DeltaTime)
        {
            effect.Alpha = float.Lerp(from, to, time / FadeTime);
            yield return null;
        }
        effect.Alpha = to;
        if (to == 0) effect.Node.SetActive(false);
    }

    private int WholeBattlePopCount => Stage?.BattleResult.TotalPopCount ?? 0;

    private static void RestartClip(ClipPlayer? player)
    {
        if (player is { StartClip: { } clip }) player.Play(clip);
    }
}

using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// The end of a battle: shows the outcome and the score. Gains are shown later, at home. Up to two of the winners say a line each, the upper
/// balloon first. After that the window finishes by itself, or with a tap. An earlier tap speeds this up.
/// </summary>
public sealed class BattleEndWindow : EngineBehaviour
{
    public static readonly Colour DefeatTint = new(0.6f, 0.74f, 0.95f);

    private const float CurtainFallTime = 0.36f, RibbonTime = 0.45f, CardsTime = 0.45f;

    /// <summary>
    /// The pauses after the first line and after the second one. They last longer if a voice is still speaking. A tap ends the first pause at once,
    /// but the second only when no more than <c>SkippableSeconds</c> are left.
    /// </summary>
    private const float FirstLineSeconds = 1, SecondLineSeconds = 5, SkippableSeconds = 3;

    private const float MusicDelay = 3.3f, AdviceSize = 25;

    /// <summary>The words on the ribbon after a victory, after a defeat, and after a battle in which the villain can't be beaten.</summary>
    public Node? WinRoot, LoseRoot, FinishRoot;

    /// <summary>The words for a new high score. They replace those of <c>FinishRoot</c>.</summary>
    public Node? HighScoreRibbon;
    public FlipScoreDisplay? ScoreText;
    public Label? Chain, Fevers;

    /// <summary>Says that a tap leads on. After a defeat, shows advice against this villain instead, if there is any.</summary>
    public Label? Hint;
    public CurtainCall? CurtainCall;
    public DialogueBalloon? TopBalloon, BottomBalloon;

    /// <summary>The sky in the background, with a golden light. After a defeat it is tinted blue.</summary>
    public Image? Sky;

    private bool hasFallen, isHurried;

    public bool IsDone { get; private set; }

    public static SoundId MusicOf(bool isVictory) => isVictory ? SoundId.BGM_04_Result : SoundId.BGM_10_ResultLose;

    /// <param name="stage">The stage, which has the result of the battle.</param>
    /// <param name="score">The score without the bonus for a victory.</param>
    public void Show(PuzzleStage stage, ulong score)
    {
        Node.SetActive(true);
        var result = stage.BattleResult;
        StartRoutine(CoPlayMusic(result.IsVictory));
        StartRoutine(CoAnnounce(stage, score));
        ShowRibbon(stage.StageInfo, result);
        Chain?.Text = result.MaxCombo.ToString(CultureInfo.InvariantCulture);
        Fevers?.Text = result.FeverCount.ToString(CultureInfo.InvariantCulture);
        if (!result.IsVictory && stage.StageInfo.EnemyData.EnemyHintText is { Length: > 0 } advice && Hint is { } hint)
            (hint.Text, hint.FontSize) = ("ヒント：" + advice, AdviceSize);
        if (!result.IsVictory) Sky?.Tint = DefeatTint;
        CurtainCall?.Show(stage.StageInfo.BattlePlan, result.IsVictory);
        TopBalloon?.Preload();
        BottomBalloon?.Preload();
    }

    // Ignores taps before the curtain has fallen, as they may still be meant for the board.
    protected override void Update() => isHurried |= hasFallen && InputManager.IsInputBegan(0, true);

    private void ShowRibbon(StageInfo info, BattleResultData result)
    {
        var isRecord = info.IsRecord(result);
        WinRoot?.SetActive(!info.IsEnemyUnbeatable && result.IsVictory);
        LoseRoot?.SetActive(!info.IsEnemyUnbeatable && !result.IsVictory);
        FinishRoot?.SetActive(info.IsEnemyUnbeatable && !isRecord);
        HighScoreRibbon?.SetActive(isRecord);
    }

    private IEnumerator<Wait?> CoAnnounce(PuzzleStage stage, ulong score)
    {
        var showing = StartRoutine(CoShow(stage, score));
        yield return showing;
        // If an error has stopped the animation, the player still gets time to read the score.
        if (showing.HasFailed) yield return StartRoutine(CoWaitUnlessTapped(FirstLineSeconds + SecondLineSeconds));
        IsDone = true;
    }

    private IEnumerator<Wait?> CoShow(PuzzleStage stage, ulong score)
    {
        var counting = StartRoutine(CoCount(score));
        yield return Wait.Seconds(CurtainFallTime);
        hasFallen = true;
        yield return Wait.Seconds(RibbonTime);
        // After a victory the leader and the partner speak, after a defeat the villains.
        var (isVictory, enemy) = (stage.BattleResult.IsVictory, stage.StageInfo.EnemyData);
        ulong[] speakers = isVictory
            ? [.. stage.CharaList.Take(2).Select(static chara => chara.Chara?.UnitId ?? 0)]
            : [enemy.VisualId1, enemy.VisualId2];
        Say(TopBalloon, speakers[0], isVictory);
        for (var left = FirstLineSeconds; (left > 0 || IsVoicePlaying) && !isHurried; left -= World.DeltaTime) yield return null;
        Say(BottomBalloon, speakers.ElementAtOrDefault(1), isVictory);
        yield return counting;
        for (var left = SecondLineSeconds; (left > 0 || IsVoicePlaying) && !(left <= SkippableSeconds && isHurried); left -= World.DeltaTime)
            yield return null;
    }

    private static bool IsVoicePlaying => AudioManager.Instance.IsPlayingVoice(SoundId.V_TalkWin);

    private void Say(DialogueBalloon? balloon, ulong speaker, bool isVictory)
    {
        var characters = ResourceManager.CharacterDatabase;
        var line = !isVictory ? characters.Talks.GetCharacterBattleTalk(speaker, EBattleTalkType.EnemyWin)
            : characters.Talks.GetCharacterWinTalkList(speaker) is { Count: > 0 } lines ? lines[World.Random.Next(lines.Count)] : null;
        if (speaker == 0 || line is null) return;
        balloon?.BeginLine(speaker, line, isVictory ? SoundId.V_TalkWin : 0);
        balloon?.ShowAll();
    }

    private IEnumerator<Wait?> CoCount(ulong score)
    {
        yield return StartRoutine(CoWaitUnlessTapped(CurtainFallTime + RibbonTime));
        PlaySound(SoundId.SE_2102_BattleCommon_0002);
        yield return StartRoutine(CoWaitUnlessTapped(CardsTime));
        ScoreText?.ShowNumber(score);
        using (PlayLoopingSound(SoundId.SE_0120_CountUp_1))
            while (ScoreText is { IsDone: false })
            {
                if (isHurried) ScoreText.Finish();
                yield return null;
            }
    }

    private IEnumerator<Wait?> CoWaitUnlessTapped(float seconds)
    {
        for (; seconds > 0 && !isHurried; seconds -= World.DeltaTime) yield return null;
    }

    private IEnumerator<Wait?> CoPlayMusic(bool isVictory)
    {
        PlaySound(SoundId.SE_2200_BattleCommon_0100);
        yield return Wait.Seconds(CurtainFallTime);
        PlaySound(isVictory ? SoundId.SE_0580_Win : SoundId.SE_0590_Lose);
        yield return Wait.Seconds(MusicDelay);
        PlayBgm(MusicOf(isVictory));
    }
}

/*
 * Runs the end of a battle as three routines that Show starts together: the count of the score,
 * the music and the talk. They keep in step only through the shared time constants. Update turns a
 * tap into a flag that shortens the count alone; the music and the speakers keep their own pace.
 * When the count is over, the Next button appears, and pressing it sets IsDone, after which the
 * page hears no more buttons.
 */
using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The curtain call: who has won, and the score on paper leaves. What it brought is told at home. The first tap shows all at once.</summary>
public sealed class ResultPage : EngineBehaviour
{
    public static readonly Colour LostLight = new(0.6f, 0.74f, 0.95f);

    private const float FallTime = 0.36f, RibbonTime = 0.45f, CardsTime = 0.45f, WordsTime = 2.6f;

    public Label? Title, Chain, Fevers;

    /// <summary>How to see all at once; after a defeat rather what helps against this villain.</summary>
    public Label? Hint;
    public ScoreLeaves? Score;

    public CurtainCall? Call;

    /// <summary>The winners have the last word.</summary>
    public TalkBalloon? Words;

    /// <summary>Golden for a victory; a loss has a cool light.</summary>
    public Image? Sky;

    public Node? Next;

    /// <summary>
    /// Once isHurried is set it stays set, so one tap also cuts short the later rests of the count.
    /// </summary>
    private bool isHurried, hasAdvice;

    private enum Button { Next }

    public bool IsDone { get; private set; }

    protected override bool HearsButtons => !IsDone;

    /// <param name="stage">With the record of the battle.</param>
    /// <param name="score">Without what the victory has added.</param>
    public void Show(PuzzleStage stage, ulong score)
    {
        Node.SetActive(true);
        Bind<Button>(Node, _ => IsDone = true);
        var result = stage.BattleResult;
        Title?.Text = TitleOf(stage.StageInfo, result.IsVictory, score);
        Chain?.Text = result.MaxCombo.ToString(CultureInfo.InvariantCulture);
        Fevers?.Text = result.FeverCount.ToString(CultureInfo.InvariantCulture);
        // Advice needs a defeat and a villain with a hint text. It stays on the page, whereas the
        // usual hint is emptied when the count ends.
        hasAdvice = !result.IsVictory && stage.StageInfo.EnemyData.EnemyHintText is { Length: > 0 };
        if (hasAdvice) Hint?.Text = stage.StageInfo.EnemyData.EnemyHintText;
        if (!result.IsVictory) Sky?.Tint = LostLight;
        Next?.SetActive(false);
        Call?.Show(stage.StageInfo.Plan, result.IsVictory);
        StartRoutine(CoCount(score));
        StartRoutine(CoPlayMusic(result.IsVictory));
        StartRoutine(CoTalk(stage));
    }

    protected override void Update() => isHurried |= InputManager.IsInputBegan(0, true);

    /// <summary>
    /// In a battle for score the victory doesn't matter: only a score above the old record, and not
    /// in bingo, earns the record title. With a record of 5000, a score of 5000 still gets the
    /// plain one.
    /// </summary>
    private static string TitleOf(StageInfo info, bool isVictory, ulong score) =>
        info.IsForScore ? score > info.HighScore && !info.IsBingo ? "しんきろく！" : "そこまで！"
        : isVictory ? "しょうり！" : "ざんねん…";

    /// <summary>Leader and sub after a victory, the villains after a defeat.</summary>
    private IEnumerator<Wait?> CoTalk(PuzzleStage stage)
    {
        yield return Wait.Seconds(FallTime + RibbonTime);
        var (enemy, characters) = (stage.StageInfo.EnemyData, ResourceManager.CharacterDatabase);
        // A missing character becomes id 0 rather than being left out, so the sub keeps place 1
        // and its side of the balloon.
        ulong[] speakers = stage.BattleResult.IsVictory ? [.. stage.CharaList.Take(2).Select(chara => chara.Chara?.UnitId ?? 0)] : [enemy.VisualId1, enemy.VisualId2];
        foreach (var (place, speaker) in speakers.Index())
        {
            var line = !stage.BattleResult.IsVictory ? characters.GetCharacterBattleTalk(speaker, EBattleTalkType.EnemyWin)
                : characters.GetCharacterWinTalkList(speaker) is { Count: > 0 } lines ? lines[World.Random.Next(lines.Count)] : null;
            // Whoever has no line is passed over without the wait.
            if (line is null || Words is null) continue;
            // The leader stands on the right.
            Words.Paper?.Node.LocalScale = new Vector3(place == 0 ? 1 : -1, 1, 1);
            Words.Say(speaker, line);
            Words.ShowAll();
            yield return Wait.Seconds(WordsTime);
            Words.Node.SetActive(false);
        }
    }

    private IEnumerator<Wait?> CoCount(ulong score)
    {
        yield return StartRoutine(CoRest(FallTime + RibbonTime));
        PlaySound(SoundId.SE_2102_BattleCommon_0002);
        yield return StartRoutine(CoRest(CardsTime));
        Score?.Turn(score);
        var leaves = AudioManager.Instance.PlaySound(SoundId.SE_0120_CountUp_1, true, 0, 0);
        while (Score is { IsDone: false })
        {
            if (isHurried) Score.Finish();
            yield return null;
        }
        AudioManager.Instance.StopLoopSound(leaves);
        if (!hasAdvice) Hint?.Text = "";
        Next?.SetActive(true);
    }

    /// <summary>
    /// Counts down frame by frame instead of using Wait.Seconds, so that a tap can end it. After a
    /// tap it ends without waiting for another frame.
    /// </summary>
    private IEnumerator<Wait?> CoRest(float seconds)
    {
        for (; seconds > 0 && !isHurried; seconds -= World.DeltaTime) yield return null;
    }

    private IEnumerator<Wait?> CoPlayMusic(bool isVictory)
    {
        var jingle = isVictory ? SoundId.SE_0580_Win : SoundId.SE_0590_Lose;
        PlaySound(SoundId.SE_2200_BattleCommon_0100);
        yield return Wait.Seconds(FallTime);
        PlaySound(jingle);
        // The jingle gets a frame to start before its state is read; if it read as not playing,
        // the music would begin over it.
        yield return null;
        yield return Wait.While(() => AudioManager.Instance.IsPlayingSound(jingle));
        PlayBgm(isVictory ? SoundId.BGM_04_Result : SoundId.BGM_10_ResultLose);
    }
}

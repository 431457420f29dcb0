using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The curtain call: who has won, the score on paper leaves, and what everybody has learnt. The first tap shows all at once.</summary>
public sealed class ResultPage : EngineBehaviour
{
    private const float FallTime = 0.36f, RibbonTime = 0.45f, CardsTime = 0.45f, LearningTime = 0.8f, RiseTime = 0.45f, WordsTime = 2.6f;

    public Label? Title, Coins, Chain, Fevers;

    /// <summary>How to see all at once; after a defeat rather what helps against this villain.</summary>
    public Label? Hint;
    public ScoreLeaves? Score;

    /// <summary>The six on the stage and on their cards, in the order of the battle.</summary>
    public FigureView?[] Company = [];
    public ResultRow?[] Rows = [];
    public FigureView? Villain;

    /// <summary>Smoothed out, the King is a sheet of paper; all others only change their mind.</summary>
    public Node? SmoothKing;

    /// <summary>The winners have the last word.</summary>
    public TalkBalloon? Words;

    /// <summary>Golden for a victory; a loss has a cool light.</summary>
    public Image? Sky;
    public Colour LostLight = new(0.6f, 0.74f, 0.95f);

    /// <summary>Only for a victory.</summary>
    public Node? Confetti;
    public Node? Next;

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
        Coins?.Text = "+" + result.CoinGain.ToString("n0", CultureInfo.InvariantCulture);
        Chain?.Text = result.MaxCombo.ToString(CultureInfo.InvariantCulture);
        Fevers?.Text = result.FeverCount.ToString(CultureInfo.InvariantCulture);
        hasAdvice = !result.IsVictory && stage.StageInfo.EnemyData.EnemyHintText is { Length: > 0 };
        if (hasAdvice) Hint?.Text = stage.StageInfo.EnemyData.EnemyHintText;
        Confetti?.SetActive(result.IsVictory);
        if (!result.IsVictory) Sky?.Tint = LostLight;
        Next?.SetActive(false);
        for (var i = 0; i < stage.CharaList.Length; i++) Enter(stage, i);
        ShowVillain(stage);
        StartRoutine(CoCount(score));
        StartRoutine(CoPlayMusic(result.IsVictory));
        StartRoutine(CoTalk(stage));
    }

    protected override void Update() => isHurried |= InputManager.IsInputBegan(0, true);

    private void Enter(PuzzleStage stage, int slot)
    {
        var (chara, result) = (stage.CharaList[slot], stage.BattleResult);
        if (chara.Chara is not { } unit) return;
        Rows.ElementAtOrDefault(slot)?.Setup(chara, result.CharaExpPrev?[slot] ?? 0, result.CharaExpGain?[slot] ?? 0);
        if (Company.ElementAtOrDefault(slot) is not { } figure) return;
        figure.Figure = CharaController.FigureOf(unit.UnitId);
        figure.Play(result.IsVictory ? slot % 2 == 0 ? "win" : "happy" : "lose");
    }

    private void ShowVillain(PuzzleStage stage)
    {
        var villain = stage.StageInfo.EnemyData.VisualId1;
        // Whoever fights for the score beats nobody.
        var isSmooth = stage.BattleResult.IsVictory && !stage.StageInfo.IsForScore && ResourceManager.CharacterDatabase.GetUnitName(villain) == "crumple";
        SmoothKing?.SetActive(isSmooth);
        if (Villain is null) return;
        Villain.Node.SetActive(!isSmooth);
        Villain.Figure = CharaController.FigureOf(villain);
        Villain.Mood = "vain";
        Villain.Play("happy");
    }

    private static string TitleOf(StageInfo info, bool isVictory, ulong score) =>
        info.IsForScore ? score > info.HighScore && !info.IsBingo ? "しんきろく！" : "そこまで！"
        : isVictory ? "しょうり！" : "ざんねん…";

    /// <summary>Leader and sub after a victory, the villains after a defeat.</summary>
    private IEnumerator<Wait?> CoTalk(PuzzleStage stage)
    {
        yield return Wait.Seconds(FallTime + RibbonTime);
        var (enemy, characters) = (stage.StageInfo.EnemyData, ResourceManager.CharacterDatabase);
        ulong[] speakers = stage.BattleResult.IsVictory ? [.. stage.CharaList.Take(2).Select(chara => chara.Chara?.UnitId ?? 0)] : [enemy.VisualId1, enemy.VisualId2];
        foreach (var (place, speaker) in speakers.Index())
        {
            var line = !stage.BattleResult.IsVictory ? characters.GetCharacterBattleTalk(speaker, EBattleTalkType.EnemyWin)
                : characters.GetCharacterWinTalkList(speaker) is { Count: > 0 } lines ? lines[World.Random.Next(lines.Count)] : null;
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
        if (Array.Exists(Rows, row => row is { Gained: > 0 })) PlaySound(SoundId.SE_0130_GainExp);
        for (var time = 0f; time < LearningTime && !isHurried; time += World.DeltaTime)
        {
            foreach (var row in Rows) row?.Learn(time / LearningTime);
            yield return null;
        }
        foreach (var row in Rows)
        {
            row?.Learn(1);
            if (row is not { Rises: true }) continue;
            row.Rise();
            PlaySound(SoundId.SE_0140_LvUp);
            yield return StartRoutine(CoRest(RiseTime));
        }
        if (!hasAdvice) Hint?.Text = "";
        Next?.SetActive(true);
    }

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
        yield return null;
        yield return Wait.While(() => AudioManager.Instance.IsPlayingSound(jingle));
        PlayBgm(isVictory ? SoundId.BGM_04_Result : SoundId.BGM_10_ResultLose);
    }
}

using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The curtain call: who has won, the score on paper leaves, and what everybody has learnt. The first tap shows all at once.</summary>
public sealed class ResultPage : EngineBehaviour
{
    private const float FallTime = 0.36f, RibbonTime = 0.45f, CardsTime = 0.45f, LearningTime = 0.8f, RiseTime = 0.45f;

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

    /// <summary>Only for a victory.</summary>
    public Node? Confetti;
    public Node? Next;

    private bool isHurried, hasAdvice;

    public bool IsDone { get; private set; }

    /// <param name="stage">With the record of the battle.</param>
    /// <param name="score">Without what the victory has added.</param>
    public void Show(PuzzleStage stage, ulong score)
    {
        Node.SetActive(true);
        RegisterButtons(Node);
        var result = stage.BattleResult;
        Title?.Text = result.IsVictory ? "しょうり！" : "ざんねん…";
        Coins?.Text = "+" + result.CoinGain.ToString("n0", CultureInfo.InvariantCulture);
        Chain?.Text = result.MaxCombo.ToString(CultureInfo.InvariantCulture);
        Fevers?.Text = result.FeverCount.ToString(CultureInfo.InvariantCulture);
        hasAdvice = !result.IsVictory && stage.StageInfo.EnemyData.EnemyHintText is { Length: > 0 };
        if (hasAdvice) Hint?.Text = stage.StageInfo.EnemyData.EnemyHintText;
        Confetti?.SetActive(result.IsVictory);
        Next?.SetActive(false);
        for (var i = 0; i < stage.CharaList.Length; i++) Enter(stage, i);
        ShowVillain(stage);
        StartRoutine(CoCount(score));
        StartRoutine(CoPlayMusic(result.IsVictory));
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        if (!IsDone) PlaySound(SoundId.SE_0010_OK);
        return IsDone = true;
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
        var isSmooth = stage.BattleResult.IsVictory && ResourceManager.CharacterDatabase.GetUnitName(villain) == "crumple";
        SmoothKing?.SetActive(isSmooth);
        if (Villain is null) return;
        Villain.Node.SetActive(!isSmooth);
        Villain.Figure = CharaController.FigureOf(villain);
        Villain.Mood = "vain";
        Villain.Play("happy");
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

using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Leader and villain have tea. <see cref="BattlePause"/> opens it; of practice it shows the best rounds, too.</summary>
public sealed class PauseWindow : ModalWindow
{
    /// <summary>Hides the board of a score attack: nobody shall think while the clock stands.</summary>
    public Node? Curtain;

    /// <summary>The leader, the cup in the leader's hands, and the villain.</summary>
    public Image? Guest, GuestsCup, Host;

    private enum Button { GiveUp, GoOn }

    public PuzzleStage? Stage { get; set; }

    /// <summary>It is there at once: the game has been put away.</summary>
    public bool IsImmediate { get; set; }

    private bool IsOver => Stage is { Practice.IsOver: true };

    /// <summary>What is left is a present. The player can do without it, and not lose what is won.</summary>
    private bool IsWon => Stage is { StageInfo.IsFreeBattle: false, BossPortrait: { Life: 0, MaxLife: > 0 } };

    /// <summary>
    /// The player gives the battle up, or leaves a practice that is over.
    /// The window stays: everything stands as it is while the curtain falls.
    /// </summary>
    public bool IsGivenUp { get; private set; }

    protected override bool HearsButtons => base.HearsButtons && !IsGivenUp;

    protected override void Enter()
    {
        Bind<Button>(Node, Press);
        if (IsImmediate) Get<Animator>()?.Play("IN", time: 1);
        if (Stage is null) return;
        Curtain?.SetActive(Stage.StageInfo.StoryCard is { IsScoreAttack: true });
        if (Stage.Practice.FreeBattleUI is { } rounds) ShowRounds(rounds);
        if (IsWon) Node.SetText("GiveUp/Face/Label", "スキップ");
        if (IsWon && !Stage.Rush.IsRushTime) OfferNothingElse();
        SeatBoth(Stage);
    }

    protected override void Back()
    {
        if (IsOver) IsGivenUp = true;
        else base.Back();
    }

    private void ShowRounds(FreeBattleUI rounds)
    {
        GetInChildren<FreeBattleUI>(true)?.Copy(rounds);
        if (!IsOver) return;
        OfferNothingElse();
        Node.SetText("GoOn/Face/Label", "おわる");
    }

    /// <summary>Nothing is left to give up, or the present hasn't begun.</summary>
    private void OfferNothingElse()
    {
        Node.Show("GiveUp", false);
        Node.FindDeep("GoOn")?.UseRect().AnchoredPosition *= Vector2.UnitY;
    }

    private void SeatBoth(PuzzleStage stage)
    {
        var characters = ResourceManager.CharacterDatabase;
        if (stage.MainCharaInfo.Chara is { } leader)
        {
            var who = characters.GetUnitName(leader.UnitId);
            Guest.Show(who + "_tea");
            GuestsCup.Show(who + "_cup");
        }
        Host.Show($"villain_{characters.GetUnitName(stage.StageInfo.EnemyData.VisualId1)}_tea");
    }

    private void Press(Button button)
    {
        if (IsOver) IsGivenUp = true;
        else if (button == Button.GoOn) Close(1);
        else if (IsWon) SkipPresent();
        else StartRoutine(CoAskToQuit());
    }

    private void SkipPresent()
    {
        Stage!.Rush.SkipRush();
        Close(1);
    }

    /// <summary>A battle isn't lost by a slip of the finger.</summary>
    private IEnumerator<Wait?> CoAskToQuit()
    {
        var sure = Windows.Ask(QuestionAbout(Stage?.StageInfo));
        yield return sure;
        IsGivenUp = sure.Answer == 0;
    }

    /// <summary>Whether somebody really wants to leave; 0 is the answer that does.</summary>
    internal static DialogInfo QuestionAbout(StageInfo? battle)
    {
        var price = battle is { StoryCard.UseStamina: > 0 } ? AppText.Common("BattleRetirePrice") : "";
        var question = new DialogInfo("まくを おろす？", AppText.Common("BattleRetireConfirm", battle?.EnemyData.Name ?? "", price))
        {
            Mood = "plead",
            BackAnswer = 1,
        };
        question.SetButtonText(0, "はい");
        question.SetButtonText(1, "いいえ", true);
        return question;
    }
}

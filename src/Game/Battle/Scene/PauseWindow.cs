using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The window of a paused battle, in which leader and villain drink tea. In a practice it also lists the rounds.</summary>
public sealed class PauseWindow : ModalWindow
{
    /// <summary>Hides the board in a score attack, so that the player can't plan moves while the clock is stopped.</summary>
    public Node? BoardCover;

    /// <summary>The pictures of the leader, the cup in the leader's hands, and the villain.</summary>
    public Image? LeaderImage, LeadersCupImage, VillainImage;

    private enum ButtonId { GiveUp, GoOn }

    public PuzzleStage? Stage { get; set; }

    /// <summary>Whether the window appears without an animation, as the player is away from the game or about to close it.</summary>
    public bool SkipsOpeningAnimation { get; set; }

    private bool IsPracticeOver => Stage is { Practice.IsOver: true };

    /// <summary>Whether the villain is already beaten. Then the player can't give up any more, but can skip the rush once it has begun.</summary>
    private bool IsVillainOutOfLife => Stage is { StageInfo.IsFreeBattle: false, BossPortrait: { Life: 0, MaxLife: > 0 } };

    /// <summary>
    /// Whether the player gives up the battle, or leaves a practice that is over. The window stays open then, so that the battle doesn't go on while
    /// the scene fades out.
    /// </summary>
    public bool IsGivenUp { get; private set; }

    protected override bool AcceptsButtons => base.AcceptsButtons && !IsGivenUp;

    protected override void OnOpening()
    {
        BindButtons<ButtonId>(Node, HandleButton);
        if (SkipsOpeningAnimation) Get<Animator>()?.Play("IN", time: 1);
        if (Stage is null) return;
        BoardCover?.SetActive(Stage.StageInfo.StoryCard is { IsScoreAttack: true });
        if (Stage.Practice.FreeBattleUI is { } rounds) ShowPracticeRounds(rounds);
        if (IsVillainOutOfLife) Node.SetText("GiveUp/Face/Label", "スキップ");
        if (IsVillainOutOfLife && !Stage.Rush.IsRushTime) RemoveGiveUpButton();
        ShowLeaderAndVillain(Stage);
    }

    protected override void OnBackKey()
    {
        if (IsPracticeOver) IsGivenUp = true;
        else base.OnBackKey();
    }

    private void ShowPracticeRounds(FreeBattleUI rounds)
    {
        GetInChildren<FreeBattleUI>(true)?.CopyRecordsFrom(rounds);
        if (!IsPracticeOver) return;
        RemoveGiveUpButton();
        Node.SetText("GoOn/Face/Label", "おわる");
    }

    /// <summary>Removes the button for giving up and centres the other one, as a practice is over or the villain was just beaten.</summary>
    private void RemoveGiveUpButton()
    {
        Node.ShowPart("GiveUp", false);
        Node.FindDeep("GoOn")?.GetOrAddRect().AnchoredPosition *= Vector2.UnitY;
    }

    private void ShowLeaderAndVillain(PuzzleStage stage)
    {
        var characters = ResourceManager.CharacterDatabase;
        if (stage.MainCharaInfo.Chara is { } leader)
        {
            var who = characters.GetUnitName(leader.UnitId);
            LeaderImage.ShowPictureIfFound(who + "_tea");
            LeadersCupImage.ShowPictureIfFound(who + "_cup");
        }
        VillainImage.ShowPictureIfFound($"villain_{characters.GetUnitName(stage.StageInfo.EnemyData.VisualId1)}_tea");
    }

    private void HandleButton(ButtonId button)
    {
        if (IsPracticeOver) IsGivenUp = true;
        else if (button == ButtonId.GoOn) Close(1);
        else if (IsVillainOutOfLife) SkipRush();
        else StartRoutine(CoAskToQuit());
    }

    private void SkipRush()
    {
        Stage!.Rush.SkipRush();
        Close(1);
    }

    /// <summary>Gives up the battle if the player confirms it. The button may have been touched by mistake.</summary>
    private IEnumerator<Wait?> CoAskToQuit()
    {
        var sure = Windows.Ask(CreateQuitQuestion(Stage?.StageInfo));
        yield return sure;
        IsGivenUp = sure.Answer == 0;
    }

    /// <summary>Returns the question whether the player really wants to leave the battle. Answer 0 is yes.</summary>
    internal static DialogInfo CreateQuitQuestion(StageInfo? battle)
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

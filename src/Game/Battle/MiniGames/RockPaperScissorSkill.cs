using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.MiniGames;

/// <summary>
/// The display of rock, paper, scissors: three hands to choose from, and the enemy's hand behind a curtain. <see cref="MiniGameSkills"/> decides
/// who wins. Nodes named like the hands are the buttons. All lists are in the order of <see cref="ERockPaperScissor"/>.
/// </summary>
public sealed class RockPaperScissorSkill : EngineBehaviour
{
    private const float SpeedUpDelay = 5, FastHandSpeed = 1.5f, TrickDelay = 0.25f, LeaveTime = 0.5f;

    /// <summary>The animator of the whole display. It needs the states IN, Open, Win, Draw, Lose and OUT.</summary>
    public Animator? PanelAnimator;

    /// <summary>The animators of the hands, with the states Wait, Chosen and Duck.</summary>
    public Animator?[] HandAnimators = [];
    public Image?[] PlayerHandImg = [];
    public Image? EnemyHandImg;

    /// <summary>Shows the player's hand once more, together with the result.</summary>
    public Image? ChosenHandImg;

    /// <summary>The figure that watches the game and reacts to the result.</summary>
    public CharaController? Totem;
    public Sprite?[] HandImgs = [];

    /// <summary>The smoke that appears on each button when all of them turn into the same hand.</summary>
    public ParticleEmitter?[] SmokeEmitters = [];

    /// <summary>The sign for the skill button of a character whose skill is this game.</summary>
    public Sprite? GaugeSprite;

    private readonly EarlyClickGuard earlyClickGuard = new(EarlyClickGuard.SurpriseGuardSeconds);
    private ERockPaperScissor allSet;
    private int winLoseType;
    private Routine? speedUpRoutine;

    public enum ERockPaperScissor { None = -1, Rock, Paper, Scissor }

    /// <summary>The original hand of the chosen button, even if all three buttons now show the same hand. None until a button is chosen.</summary>
    public ERockPaperScissor Selected { get; private set; } = ERockPaperScissor.None;

    /// <summary>
    /// Whether presses count. They don't once a hand is chosen, nor just after the game has begun, as they may still be meant for pieces.
    /// </summary>
    protected override bool AcceptsButtons => base.AcceptsButtons && Selected == ERockPaperScissor.None && earlyClickGuard.AcceptsPress;

    /// <param name="hand">The hand that all three buttons turn into. With None, each button keeps its own.</param>
    public void Show(ERockPaperScissor hand)
    {
        (Selected, allSet) = (ERockPaperScissor.None, hand);
        // Ignores early presses only in the first round: after a draw, the player expects the next round.
        if (!Node.IsActiveSelf) earlyClickGuard.Restart();
        // Smoke left on by an earlier game would rise again as soon as the display appears.
        foreach (var smoke in SmokeEmitters) smoke?.Node.SetActive(false);
        Node.SetActive(true);
        PanelAnimator?.Play("IN", -1, 0);
        for (var i = 0; i < HandAnimators.Length; i++)
        {
            PlayerHandImg.ElementAtOrDefault(i)?.Sprite = HandImgs.ElementAtOrDefault(i);
            if (HandAnimators[i] is not { } animator) continue;
            animator.Speed = 1;
            // Each hand starts at another point of its animation, so that they move in turn.
            animator.Play("Wait", -1, (float)i / HandAnimators.Length);
        }
        speedUpRoutine?.Stop();
        speedUpRoutine = StartRoutine(SpeedUpHands());
        if (hand != ERockPaperScissor.None) StartRoutine(MakePlayerHandsEqual());
    }

    /// <summary>Chooses a hand: the one that was pressed, or one for a player who hasn't chosen in time.</summary>
    public void SetSelected(ERockPaperScissor hand)
    {
        Selected = hand;
        for (var i = 0; i < HandAnimators.Length; i++) HandAnimators[i]?.Play(i == (int)hand ? "Chosen" : "Duck");
    }

    /// <param name="winLose">1 if the player wins, 0 for a draw, -1 if the player loses.</param>
    public void ShowEnemyHand(int winLose)
    {
        speedUpRoutine?.Stop();
        winLoseType = winLose;
        var hand = allSet == ERockPaperScissor.None ? Selected : allSet;
        ChosenHandImg?.Sprite = HandImgs.ElementAtOrDefault((int)hand);
        EnemyHandImg?.Sprite = HandImgs.ElementAtOrDefault((int)GetHandForResult(hand, winLose));
        PanelAnimator?.Play("Open");
    }

    public void ShowWinLose()
    {
        PanelAnimator?.Play(winLoseType switch { 0 => "Draw", > 0 => "Win", _ => "Lose" });
        Totem?.PlayMotion(winLoseType switch { 0 => ECharaMotion.Wait, > 0 => ECharaMotion.Happy, _ => ECharaMotion.Sad });
        PlaySound(winLoseType switch { 0 => SoundId.SE_0900_Jamming1, > 0 => SoundId.SE_0150_Happy, _ => SoundId.SE_0910_Jamming2 });
    }

    /// <summary>Plays the exit animation: before the next round, and when the display is hidden.</summary>
    public void ReshowPrep() => PanelAnimator?.Play("OUT");

    public void Hide()
    {
        // If the player has left the battle meanwhile, the display is already off.
        if (!Node.IsActive) return;
        ReshowPrep();
        StartRoutine(HideSoon());
    }

    /// <summary>Returns the enemy's hand for the player's hand and result. Each hand beats the one before it, and the first beats the last.</summary>
    internal static ERockPaperScissor GetHandForResult(ERockPaperScissor hand, int winLose) => (ERockPaperScissor)(((int)hand - winLose + 3) % 3);

    protected override void OnCreated() => BindButtons<ERockPaperScissor>(Node, SetSelected, isShared: true);

    private IEnumerator<Wait?> SpeedUpHands()
    {
        yield return Wait.Seconds(SpeedUpDelay);
        foreach (var hand in HandAnimators) hand?.Speed = FastHandSpeed;
    }

    private IEnumerator<Wait?> MakePlayerHandsEqual()
    {
        yield return Wait.Seconds(TrickDelay);
        foreach (var image in PlayerHandImg) image?.Sprite = HandImgs.ElementAtOrDefault((int)allSet);
        foreach (var smoke in SmokeEmitters)
        {
            smoke?.Node.SetActive(true);
            smoke?.Play();
        }
    }

    private IEnumerator<Wait?> HideSoon()
    {
        yield return Wait.Seconds(LeaveTime);
        Node.SetActive(false);
    }
}

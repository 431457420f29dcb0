using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// Rock, paper, scissors: three hands to choose from, and the enemy's behind a curtain. It decides nothing: the skill tells who wins. Objects
/// named like the hands are its buttons. All lists go by the number of the hand.
/// </summary>
public sealed class RockPaperScissorSkill : EngineBehaviour
{
    private const float HurryTime = 5, HurrySpeed = 1.5f, TrickTime = 0.25f, LeaveTime = 0.5f;

    /// <summary>The whole: IN, Open, Win, Draw, Lose, OUT.</summary>
    public Animator? Panel;

    /// <summary>Each hand: Wait, Chosen, Duck.</summary>
    public Animator?[] Hands = [];
    public Image?[] PlayerHandImg = [];
    public Image? EnemyHandImg;

    /// <summary>The player's hand, large, when it is known who wins.</summary>
    public Image? ChosenHandImg;

    /// <summary>Would like to know already.</summary>
    public CharaController? Totem;
    public Sprite?[] HandImgs = [];

    /// <summary>Puffs up where a hand becomes another one.</summary>
    public ParticleEmitter?[] Smoke = [];

    /// <summary>For the gauge of a skill that the game has replaced.</summary>
    public Sprite? GaugeSprite;

    private readonly FirstLook look = new(FirstLook.Surprising);
    private ERockPaperScissor allSet;
    private int winLoseType;
    private Routine? hurry;

    public enum ERockPaperScissor { None = -1, Rock, Paper, Scissor }

    /// <summary>The player's choice.</summary>
    public ERockPaperScissor Selected { get; private set; } = ERockPaperScissor.None;

    /// <summary>They come up where a hand may still move pieces.</summary>
    protected override bool HearsButtons => base.HearsButtons && look.IsOver;

    /// <param name="hand">On all three buttons; none leaves each its own.</param>
    public void Show(ERockPaperScissor hand)
    {
        (Selected, allSet) = (ERockPaperScissor.None, hand);
        // After a draw everybody waits for the next round.
        if (!Node.IsActiveSelf) look.Begin();
        Node.SetActive(true);
        Panel?.Play("IN", -1, 0);
        for (var i = 0; i < Hands.Length; i++)
        {
            PlayerHandImg.ElementAtOrDefault(i)?.Sprite = HandImgs.ElementAtOrDefault(i);
            if (Hands[i] is not { } animator) continue;
            animator.Speed = 1;
            // They take turns.
            animator.Play("Wait", -1, (float)i / Hands.Length);
        }
        hurry?.Stop();
        hurry = StartRoutine(Hurry());
        if (hand != ERockPaperScissor.None) StartRoutine(MakeAllSame());
    }

    /// <summary>Chooses for a player who hasn't.</summary>
    public void SetSelected(ERockPaperScissor hand)
    {
        Selected = hand;
        for (var i = 0; i < Hands.Length; i++) Hands[i]?.Play(i == (int)hand ? "Chosen" : "Duck");
    }

    /// <param name="winLose">1 when the player wins, 0 for a draw, -1 when he loses.</param>
    public void ShowEnemyHand(int winLose)
    {
        hurry?.Stop();
        winLoseType = winLose;
        var hand = allSet == ERockPaperScissor.None ? Selected : allSet;
        ChosenHandImg?.Sprite = HandImgs.ElementAtOrDefault((int)hand);
        EnemyHandImg?.Sprite = HandImgs.ElementAtOrDefault((int)GetEnemyHand(hand, winLose));
        Panel?.Play("Open");
    }

    public void ShowWinLose()
    {
        Panel?.Play(winLoseType switch { 0 => "Draw", > 0 => "Win", _ => "Lose" });
        Totem?.PlayMotion(winLoseType switch { 0 => ECharaMotion.Wait, > 0 => ECharaMotion.Happy, _ => ECharaMotion.Sad });
        PlaySound(winLoseType switch { 0 => SoundId.SE_0900_Jamming1, > 0 => SoundId.SE_0150_Happy, _ => SoundId.SE_0910_Jamming2 });
    }

    /// <summary>Makes room for another round.</summary>
    public void ReshowPrep() => Panel?.Play("OUT");

    public void Hide()
    {
        // The battle may have been given up behind it.
        if (!Node.IsActive) return;
        ReshowPrep();
        StartRoutine(HideSoon());
    }

    /// <summary>Each hand beats the one before it, and the first the last.</summary>
    internal static ERockPaperScissor GetEnemyHand(ERockPaperScissor hand, int winLose) => (ERockPaperScissor)(((int)hand - winLose + 3) % 3);

    protected override void Created() => Bind<ERockPaperScissor>(Node, hand =>
    {
        if (Selected == ERockPaperScissor.None) SetSelected(hand);
    }, isShared: true);

    private IEnumerator<Wait?> Hurry()
    {
        yield return Wait.Seconds(HurryTime);
        foreach (var hand in Hands) hand?.Speed = HurrySpeed;
    }

    private IEnumerator<Wait?> MakeAllSame()
    {
        yield return Wait.Seconds(TrickTime);
        foreach (var image in PlayerHandImg) image?.Sprite = HandImgs.ElementAtOrDefault((int)allSet);
        foreach (var smoke in Smoke)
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

using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The banner of a special sticker. It appears when the sticker's skill begins, and can then stay as a small sign.</summary>
public sealed class StickerBuff : EngineBehaviour
{
    private const float NameDisplaySeconds = 1.5f;

    public Image?[] Icons = [];
    public Label? Name;
    public Animator? Animator;

    private bool staysUntilHidden;

    public StickerInfo? Sticker { get; private set; }

    public bool IsHiding { get; private set; }

    public void Setup(StickerInfo sticker)
    {
        Sticker = sticker;
        Name?.Text = sticker.Name ?? "";
        foreach (var icon in Icons) icon.ShowPictureIfFound(sticker.IconName);
    }

    public void HideAfterLoad()
    {
        IsHiding = true;
        Node.SetActive(false);
    }

    /// <param name="withTimer">Whether the banner stays as a small sign until <see cref="Hide"/> is called. Otherwise it leaves by itself.</param>
    public void Activate(bool withTimer)
    {
        (IsHiding, staysUntilHidden) = (false, withTimer);
        Node.SetActive(true);
        StopAllRoutines();
        PlaySound(SoundId.SE_2102_BattleCommon_0002);
        Animator?.Play(withTimer ? "Buff_time_IN" : "Buff_ex_IN");
        if (!withTimer) StartRoutine(CoLeave(NameDisplaySeconds));
    }

    public void Hide()
    {
        if (!Node.IsActive || IsHiding) return;
        StopAllRoutines();
        StartRoutine(CoLeave(0));
    }

    private IEnumerator<Wait?> CoLeave(float delay)
    {
        IsHiding = true;
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return StartRoutine(CoPlayClosing(Animator, staysUntilHidden ? "Buff_time_OUT" : "Buff_ex_OUT"));
        Node.SetActive(false);
    }
}

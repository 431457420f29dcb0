/*
 * Spreads an integer over a row of ImageFontValueDigit slots. SetValue stores the target, and
 * either jumps to it or lets CoCount bring currentValue closer frame by frame; Draw then turns
 * currentValue into digits and a sign. OnCreated must have set the limits before a value is
 * clamped, and until OnStarted has run, SetValue only remembers its arguments. Moving and fading
 * run in a routine of their own, while the pulses of the digits advance through BatchUpdate.
 */
namespace Rokkaku.Game.Framework.Ui.PictureDigits;

/// <summary>A number made of one picture for each digit. It can count towards its value, pulse, and fly off.</summary>
public sealed class ImageFontValueRoot : EngineBehaviour
{
    private const float CountStepSeconds = 1 / 30f;

    /// <summary>The digits, from right to left. Some may be missing.</summary>
    public ImageFontValueDigit?[] DigitList = [];
    public int targetValue;
    public float transferTime;
    public bool HideOnZero;
    public bool CenterAlignment;
    public float DigitSpace;

    private int currentValue, maxValue, minValue;
    private bool hasStarted;
    private Routine? countRoutine, moveRoutine;
    private Vector3 animTargetLoc;
    private float animTime, elapsedTime;

    public bool ShowsPlusSign { get; set; }

    /// <summary>
    /// Leaves out the empty slots but keeps the order from right to left, so Draw puts neighbouring
    /// digits into the slots on both sides of a gap.
    /// </summary>
    private IEnumerable<ImageFontValueDigit> Digits => DigitList.OfType<ImageFontValueDigit>();

    public int GetValue() => targetValue;

    /// <summary>
    /// Shows a value, at once or by counting up or down to it. The time in seconds is only a guide: the number changes by at least 1 in each frame,
    /// and its steps are meant for 30 frames a second.
    /// </summary>
    public void SetValue(int value, float time)
    {
        transferTime = time;
        targetValue = value;
        // OnStarted repeats the call with the stored value and time, so a value set early still
        // counts up from 0.
        if (!hasStarted) return;
        targetValue = Math.Clamp(value, minValue, maxValue);
        countRoutine?.Stop();
        countRoutine = null;
        if (time <= 0) currentValue = targetValue;
        else if (Node.IsActive) countRoutine = StartRoutine(CoCount());
        Draw();
    }

    public void SetColor(EFontValueColor color)
    {
        foreach (var slot in Digits) slot.SetColor(color);
    }

    public void SetSpriteList(string name)
    {
        foreach (var slot in Digits) slot.SetBaseSpriteList(name);
    }

    public void SetAlpha(float target)
    {
        foreach (var slot in Digits) slot.SetAlpha(Math.Clamp(target, 0, 1));
    }

    public void PlayScaleAnim(float scale, float time, float delay) => PlayWaveScaleAnim(scale, time, delay, 0);

    public void PlayWaveScaleAnim(float scale, float time, float delay, float waveDelay)
    {
        // The delay grows with the index in DigitList, so the wave runs from the ones to the left,
        // and an empty slot still takes up its waveDelay.
        for (var i = 0; i < DigitList.Length; i++) DigitList[i]?.PlayScaleAnim(scale, time, delay + i * waveDelay);
    }

    public void SetPosition(Vector3 position)
    {
        moveRoutine?.Stop();
        Node.LocalPosition = position;
    }

    /// <summary>Moves the number to a place, and fades it out on the way.</summary>
    public void SetTransAnim(Vector3 newLocation, float time)
    {
        (animTargetLoc, animTime, elapsedTime) = (newLocation, time, 0);
        moveRoutine?.Stop();
        moveRoutine = StartRoutine(CoMoveAndFade());
    }

    public bool IsAnimationDone() => elapsedTime >= animTime;

    public override void BatchUpdate()
    {
        foreach (var slot in DigitList) slot?.BatchUpdate();
    }

    protected override void OnCreated()
    {
        // A negative number needs one place for the minus sign.
        var places = Digits.Count();
        // Three slots allow -99 to 999. PowerOfTen stops at 1,000,000,000 so that the result fits
        // an int, which limits longer rows to 999,999,999.
        maxValue = PowerOfTen(places) - 1;
        minValue = -(PowerOfTen(Math.Max(places - 1, 0)) - 1);
    }

    protected override void OnEnabled()
    {
        if (hasStarted && currentValue != targetValue) countRoutine = StartRoutine(CoCount());
    }

    protected override void OnStarted()
    {
        hasStarted = true;
        SetValue(targetValue, transferTime);
    }

    private static int PowerOfTen(int places) => (int)Math.Min(Math.Pow(10, places), 1_000_000_000);

    private IEnumerator<Wait?> CoCount()
    {
        // The step is fixed for the whole count. From 0 to 100 in 0.5 s it is 100 / 30 / 0.5, cut
        // to 6, so the count takes 17 frames, the last one adding 4. A time below one thirtieth of
        // a second counts as that long, which covers the distance in about one step.
        var step = Math.Max(1, (int)(Math.Abs((long)targetValue - currentValue) * CountStepSeconds / Math.Max(transferTime, CountStepSeconds)));
        while (currentValue != targetValue)
        {
            yield return null;
            var rest = targetValue - currentValue;
            currentValue += Math.Clamp(rest, -step, step);
            Draw();
        }
    }

    private IEnumerator<Wait?> CoMoveAndFade()
    {
        while (elapsedTime < animTime)
        {
            var share = elapsedTime / animTime;
            // Starts from the present position in each frame, not from where the move began, so
            // the number doesn't travel at an even speed.
            Node.LocalPosition = Vector3.Lerp(Node.LocalPosition, animTargetLoc, share);
            // Opaque up to a share of 0.4, then 0.3 and falling to 0 at 0.8. Later results are
            // negative, and SetAlpha holds them at 0.
            SetAlpha(share < 0.4f ? 1 : 1 - (0.75f * share + 0.4f));
            elapsedTime += Engine.GameDeltaTime;
            yield return null;
        }
        Node.LocalPosition = animTargetLoc;
        SetAlpha(0);
    }

    private void Draw()
    {
        var size = Math.Abs(currentValue);
        // A long, because the tenth slot already raises it to 10,000,000,000, beyond the range of
        // int.
        var power = 1L;
        var isSigned = false;
        foreach (var slot in Digits)
        {
            // With four slots, -42 gives 2, 4, minus and a hidden slot. Zero counts as a digit in
            // the first slot only, so that "0" can be shown, and it never gets a sign.
            var isDigit = size >= power || (power == 1 && size == 0);
            var isSign = !isDigit && !isSigned && size > 0 && (currentValue < 0 || ShowsPlusSign);
            // The first slot beyond the digits uses up the only chance for a sign; those further
            // left stay hidden.
            isSigned |= !isDigit;
            slot.Node.SetActive(isDigit ? size > 0 || !HideOnZero : isSign);
            if (isDigit) slot.SetValue((int)(size / power % 10));
            else if (isSign && currentValue < 0) slot.SetMinus();
            else if (isSign) slot.SetPlus();
            power *= 10;
        }
        if (CenterAlignment && size > 0) Centre();
    }

    private void Centre()
    {
        var shown = Digits.Count(s => s.Node.IsActiveSelf);
        // The slots come from right to left, so x starts at the right end and falls. Three shown
        // slots with a DigitSpace of 20 stand at 20, 0 and -20; a sign counts as one of them.
        var x = shown < 2 ? 0 : DigitSpace * (shown - 1) / 2;
        foreach (var slot in Digits.Where(s => s.Node.IsActiveSelf))
        {
            slot.Node.LocalPosition = slot.Node.LocalPosition with { X = x };
            x -= DigitSpace;
        }
    }
}

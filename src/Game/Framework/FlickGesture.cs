using System.Globalization;

namespace Rokkaku.Game.Framework;

/// <summary>
/// Detects a drag of one finger over a certain distance. Forgets it a moment later, or as soon as the finger is lifted. Its owner must call Update
/// in every frame.
/// </summary>
public sealed class FlickGesture
{
    public float FlickTimeOutTime { get; private set; } = 0.1f;

    public float MoveThreshold { get; private set; } = 10;

    public Vector2 FlickedAmount { get; private set; }

    public bool IsActive { get; private set; }

    public bool IsMoving { get; private set; }

    public float FlickTimer { get; private set; }

    public void Setup(float flickTime, float moveThreshold)
    {
        (FlickTimeOutTime, MoveThreshold) = (flickTime, moveThreshold);
        Reset();
    }

    public void Reset()
    {
        FlickedAmount = default;
        IsActive = IsMoving = false;
        FlickTimer = 0;
    }

    public void Update()
    {
        if (InputManager.IsInputBegan(0, false))
        {
            Reset();
            IsActive = true;
        }
        if (IsMoving && (FlickTimer += Engine.GameDeltaTime) >= FlickTimeOutTime) Reset();
        if (InputManager.IsInputMoved(0, false) && (IsActive || IsMoving))
        {
            FlickedAmount += InputManager.GetVirtualDeltaPosition(0);
            IsMoving |= FlickedAmount.LengthSquared() >= MoveThreshold * MoveThreshold;
        }
        if (InputManager.IsInputEnded(0, false)) Reset();
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{FlickedAmount}, IsActive:{IsActive}, IsMoving:{IsMoving}, FlickTimer: {FlickTimer}");
}

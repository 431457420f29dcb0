namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// The direction in which the player looks at the house. It follows the finger, continues for a moment after a flick, and snaps to
/// one of the rooms.
/// </summary>
internal sealed class HouseRotation
{
    private const float AngleBetweenSides = TowerShape.RoomAngle, SettleSpeed = 3, SpinDecay = 1, SpinSpeed = 1040, LeastFlick = 0.05f;

    /// <summary>Degrees by which a tap may move the house without counting as a turn.</summary>
    private const float TapToleranceDegrees = 2;

    private float spin, from, to = 180, settleProgress = 1;
    private bool exceedsTapTolerance;

    /// <summary>The direction in degrees; 180 faces the first room of each floor.</summary>
    public float DirectionDegrees { get; private set; } = 180;

    public bool IsTurning => spin != 0 || settleProgress < 1;

    /// <summary>The index of the room that the camera faces, counted from 0 on each floor.</summary>
    public int FacedRoomIndex
    {
        get
        {
            const int roomCount = TowerShape.RoomsPerFloor;
            return (((roomCount / 2) - (int)MathF.Round(FindStopDirection(DirectionDegrees, 0) / AngleBetweenSides)) % roomCount + roomCount) % roomCount;
        }
    }

    /// <summary>Stops turning at once.</summary>
    public void Stop() => (spin, settleProgress) = (0, 1);

    public void Drag(float degrees) => DirectionDegrees += degrees;

    /// <param name="flick">The sideways flick that ends the drag, as a share of the game area's width: above 0 to the right, 0 for none.</param>
    public void EndDrag(float flick)
    {
        spin = MathF.Abs(flick) < LeastFlick ? 0 : flick;
        if (spin == 0) Settle(FindStopDirection(DirectionDegrees, 0));
    }

    /// <summary>Turns the house by whole sides, counted from the side that it faces or snaps to. A spin after a flick ends at once.</summary>
    public void TurnBySides(int sides)
    {
        var side = settleProgress < 1 ? to : FindStopDirection(DirectionDegrees, spin);
        spin = 0;
        Settle(side + (sides * AngleBetweenSides));
    }

    /// <summary>Prepares the turn to a room, in the shorter direction. <see cref="SetTurnProgress"/> carries it out.</summary>
    public void PrepareTurnTo(int place)
    {
        Stop();
        (from, to) = (DirectionDegrees, DirectionDegrees + MathF.IEEERemainder(180 - (place * AngleBetweenSides) - DirectionDegrees, 360));
    }

    public void SetTurnProgress(float share) => DirectionDegrees = share < 1 ? float.Lerp(from, to, share) : ToPositive(to);

    /// <returns>True in the frame in which the house begins to snap to a room, unless it was moved only a little, as by a tap.</returns>
    public bool Advance(float seconds)
    {
        if (spin != 0) AdvanceSpin(seconds);
        else if (settleProgress < 1)
        {
            var setsOut = settleProgress == 0 && exceedsTapTolerance;
            settleProgress = Math.Min(1, settleProgress + (seconds * SettleSpeed));
            DirectionDegrees = settleProgress < 1 ? float.Lerp(from, to, MathF.Sin(settleProgress * MathF.PI / 2)) : ToPositive(to);
            return setsOut;
        }
        return false;
    }

    /// <summary>
    /// Returns the side, in degrees, to which the house snaps from a direction. Between two sides, a turning house goes on to the next one, or back
    /// if less than a quarter of the way is done. Without speed, it goes to the nearer one.
    /// </summary>
    internal static float FindStopDirection(float direction, float speed)
    {
        var lower = MathF.Floor(direction / AngleBetweenSides) * AngleBetweenSides;
        var beyond = direction - lower;
        if (beyond == 0) return direction;
        var isUpper = speed > 0 ? beyond >= AngleBetweenSides / 4 : beyond > (speed < 0 ? AngleBetweenSides * 3 / 4 : AngleBetweenSides / 2);
        return isUpper ? lower + AngleBetweenSides : lower;
    }

    private void AdvanceSpin(float seconds)
    {
        var before = spin;
        DirectionDegrees += seconds * spin * SpinSpeed;
        spin = spin > 0 ? Math.Max(0, spin - (seconds * SpinDecay)) : Math.Min(0, spin + (seconds * SpinDecay));
        if (spin == 0) Settle(FindStopDirection(DirectionDegrees, before));
    }

    private void Settle(float direction)
    {
        exceedsTapTolerance = MathF.Abs(direction - DirectionDegrees) > TapToleranceDegrees
            || MathF.Abs(MathF.IEEERemainder(direction - to, 360)) > TapToleranceDegrees;
        (from, to, settleProgress) = (DirectionDegrees, direction, direction == DirectionDegrees ? 1 : 0);
    }

    private static float ToPositive(float direction) => ((direction % 360) + 360) % 360;
}

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// The direction from which the player looks at the house. It follows the finger, continues for a moment after a flick, and snaps to
/// one of the rooms.
/// </summary>
internal sealed class HouseRotation
{
    private const float SideAngle = TowerShape.RoomAngle, SettleSpeed = 3, SpinDecay = 1, SpinSpeed = 1040, LeastSpin = 0.05f;

    /// <summary>Degrees that a finger may move the house while it only taps.</summary>
    private const float TapTolerance = 2;

    private float spin, from, to = 180, settled = 1;
    private bool isSettling;

    /// <summary>The direction in degrees; 180 faces the first room of each floor.</summary>
    public float Direction { get; private set; } = 180;

    public bool IsTurning => spin != 0 || settled < 1;

    /// <summary>The index on its floor of the room that is faced, from 0.</summary>
    public int FacedRoomIndex
    {
        get
        {
            const int places = TowerShape.RoomsPerFloor;
            return (((places / 2) - (int)MathF.Round(SnapToSide(Direction, 0) / SideAngle)) % places + places) % places;
        }
    }

    /// <summary>Stops turning at once.</summary>
    public void Stop() => (spin, settled) = (0, 1);

    public void Drag(float degrees) => Direction += degrees;

    /// <param name="flick">How far the finger moved at last, in shares of the screen.</param>
    public void Release(float flick)
    {
        spin = MathF.Abs(flick) < LeastSpin ? 0 : flick;
        if (spin == 0) Settle(SnapToSide(Direction, 0));
    }

    /// <summary>Turns the house by whole sides, counted from the side that a running turn leads to.</summary>
    public void Turn(int sides)
    {
        var side = settled < 1 ? to : SnapToSide(Direction, spin);
        spin = 0;
        Settle(side + (sides * SideAngle));
    }

    /// <summary>Prepares the turn to a room, in the shorter direction. <see cref="Glide"/> carries it out.</summary>
    public void PrepareTurnTo(int place)
    {
        Stop();
        (from, to) = (Direction, Direction + MathF.IEEERemainder(180 - (place * SideAngle) - Direction, 360));
    }

    public void Glide(float share) => Direction = share < 1 ? float.Lerp(from, to, share) : ToPositive(to);

    /// <returns>True in the first frame of a turn to a room, but not if only a tap has moved the house a little.</returns>
    public bool Advance(float seconds)
    {
        if (spin != 0) Spin(seconds);
        else if (settled < 1)
        {
            var setsOut = settled == 0 && isSettling;
            settled = Math.Min(1, settled + (seconds * SettleSpeed));
            Direction = settled < 1 ? float.Lerp(from, to, MathF.Sin(settled * MathF.PI / 2)) : ToPositive(to);
            return setsOut;
        }
        return false;
    }

    /// <summary>Returns where a turn ends: at the next side in its direction, unless the house has only just passed one.</summary>
    internal static float SnapToSide(float direction, float speed)
    {
        var lower = MathF.Floor(direction / SideAngle) * SideAngle;
        var beyond = direction - lower;
        if (beyond == 0) return direction;
        var isUpper = speed > 0 ? beyond >= SideAngle / 4 : beyond > (speed < 0 ? SideAngle * 3 / 4 : SideAngle / 2);
        return isUpper ? lower + SideAngle : lower;
    }

    private void Spin(float seconds)
    {
        var before = spin;
        Direction += seconds * spin * SpinSpeed;
        spin = spin > 0 ? Math.Max(0, spin - (seconds * SpinDecay)) : Math.Min(0, spin + (seconds * SpinDecay));
        if (spin == 0) Settle(SnapToSide(Direction, before));
    }

    private void Settle(float direction)
    {
        isSettling = MathF.Abs(direction - Direction) > TapTolerance || MathF.Abs(MathF.IEEERemainder(direction - to, 360)) > TapTolerance;
        (from, to, settled) = (Direction, direction, direction == Direction ? 1 : 0);
    }

    private static float ToPositive(float direction) => ((direction % 360) + 360) % 360;
}

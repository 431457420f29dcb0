namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// How far the house is drawn down by the finger. It comes to rest at one of its floors and gives way less and less beyond the last ones, above
/// as far as another floor would go.
/// </summary>
internal sealed class HouseHeight
{
    /// <summary>From the rest at one floor to that at the next, in units of the screen.</summary>
    public const float Step = 74;

    private const float Gliding = 6, LeastFlick = 0.001f;

    private float from, glided = 1;
    private int floors = 1;

    /// <summary>Of the house; it can grow.</summary>
    public int Floors { get => floors; set => (floors, Floor) = (value, Math.Min(Floor, value)); }

    /// <summary>The floor that is looked at, from 1 on.</summary>
    public int Floor { get; private set; } = 1;

    /// <summary>0 shows the house on its ground, more the roof and the sky.</summary>
    public float Lowered { get; private set; }

    public bool IsGliding => glided < 1;

    private float Top => RestOf(floors);

    /// <summary>Looks at a floor as soon as nobody looks.</summary>
    public void Jump(int floor) => (Floor, Lowered, glided) = (Math.Clamp(floor, 1, floors), RestOf(Math.Clamp(floor, 1, floors)), 1);

    /// <param name="way">How far the finger has gone up, in units.</param>
    public void Drag(float way)
    {
        glided = 1;
        Lowered = Math.Clamp(Lowered - (way * Grip), -Step / 2, Top + Step);
        Floor = Math.Clamp(1 + (int)MathF.Floor((Lowered / Step) + 0.5f), 1, floors);
    }

    /// <summary>The finger lets go: the house glides to its floor, or to the next one when it was flicked.</summary>
    /// <param name="flick">Upwards above 0, in shares of the screen.</param>
    public void Release(float flick)
    {
        if (MathF.Abs(flick) > LeastFlick) Floor = Math.Clamp(Floor - Math.Sign(flick), 1, floors);
        (from, glided) = (Lowered, Lowered == RestOf(Floor) ? 1 : 0);
    }

    public void Advance(float seconds)
    {
        if (!IsGliding) return;
        glided = Math.Min(1, glided + (seconds * Gliding));
        Lowered = float.Lerp(from, RestOf(Floor), MathF.Sin(glided * MathF.PI / 2));
    }

    private float Grip => Lowered > Top ? 1 - ((Lowered - Top) / Step) : Lowered < 0 ? 1 + (Lowered / (Step / 2)) : 1;

    private static float RestOf(int floor) => (floor - 1) * Step;
}

using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Mansion3d;

/// <summary>A character in a room. It can walk to another place and back, perform an action, or hang on strings.</summary>
public sealed class Character : EngineBehaviour
{
    private static readonly ECharaMotion[] IdleMotions =
        [ECharaMotion.Happy, ECharaMotion.Sad, ECharaMotion.Unique, ECharaMotion.Charge, ECharaMotion.Win];

    /// <summary>The character, and the animal that belongs to it.</summary>
    public CharaController? Body, Totem;

    /// <summary>The offset from the character's starting place to the other end of its walk.</summary>
    public Vector3 WalkEndOffset;

    /// <summary>Seconds that the character needs to walk from its starting place to the other end, or back.</summary>
    public float WalkTime = 1;

    /// <summary>Whether the character looks to the left at first, as guests do.</summary>
    public bool StartsFacingLeft;

    private Vector3 startPosition;
    private float walkProgress, restSecondsLeft, heightOnStrings;
    private bool isPlaced, isWalkingBack;

    public enum State { Wait, Walk, Action }

    public ulong Id => Body?.UnitId ?? 0;

    public State state { get; private set; }

    public bool IsWait => state == State.Wait;

    /// <summary>Whether the character is at its starting place.</summary>
    public bool IsAtStart => walkProgress == 0;

    /// <summary>How high the character hangs on its strings; 0 when it stands on the floor.</summary>
    public float HeightOnStrings
    {
        get => heightOnStrings;
        set
        {
            heightOnStrings = value;
            Node.ShowPartIfPresent("Strings", value > 0);
            Node.ShowPart("Shade", value == 0);
            UpdatePosition();
        }
    }

    /// <summary>Shows a unit; 0 hides the character.</summary>
    public void Show(ulong unit_id)
    {
        Node.SetActive(unit_id != 0);
        if (unit_id == Id) return;
        Body?.Show(unit_id);
        if (Totem is not null)
        {
            var hasTotem = ResourceManager.CharacterDatabase.GetUnitData(unit_id) is { HasTotem: true };
            Totem.Node.SetActive(hasTotem);
            if (hasTotem) Totem.Show(unit_id, true);
        }
        Reset();
    }

    public void PlayAnim(ECharaMotion motion)
    {
        Body?.PlayMotion(motion, 0);
        if (Totem is { Node.IsActive: true }) Totem.PlayMotion(motion, 0);
    }

    public void SetWalk()
    {
        if (state == State.Wait) EnterState(State.Walk, ECharaMotion.Walk);
    }

    /// <summary>Lets the character walk in to its starting place.</summary>
    /// <param name="way">The offset from the starting place to where the character comes from.</param>
    /// <param name="time">The length of the walk in seconds.</param>
    public void WalkInFrom(Vector3 way, float time)
    {
        (WalkEndOffset, WalkTime, walkProgress, isWalkingBack) = (way, time, 1, true);
        EnterState(State.Walk, ECharaMotion.Walk);
        UpdatePosition();
    }

    /// <summary>Performs an action chosen at random.</summary>
    public void SetAction() => SetAction(IdleMotions[World.Random.Next(IdleMotions.Length)]);

    public void SetAction(ECharaMotion motion)
    {
        restSecondsLeft = 2 + World.Random.NextSingle();
        EnterState(State.Action, motion);
    }

    /// <summary>Puts the character back at its starting place, where it waits.</summary>
    public void Reset()
    {
        (walkProgress, isWalkingBack) = (0, false);
        EnterState(State.Wait, ECharaMotion.Wait);
        UpdatePosition();
    }

    protected override void OnCreated()
    {
        (startPosition, isPlaced) = (Node.LocalPosition, true);
        UpdatePosition();
    }

    // A figure loses its motion when its object is switched off, as when the room turns away from the camera.
    protected override void OnEnabled()
    {
        if (state == State.Walk) PlayAnim(ECharaMotion.Walk);
    }

    protected override void Update()
    {
        if (state == State.Walk) Walk();
        else if (state == State.Action && Body is { IsMotionDone: true } && (restSecondsLeft -= World.DeltaTime) <= 0)
            EnterState(State.Wait, ECharaMotion.Wait);
    }

    private void EnterState(State entered, ECharaMotion motion)
    {
        state = entered;
        PlayAnim(motion);
    }

    private void Walk()
    {
        walkProgress = Math.Clamp(walkProgress + ((isWalkingBack ? -1 : 1) * World.DeltaTime / WalkTime), 0, 1);
        UpdatePosition();
        if (walkProgress is not (0 or 1)) return;
        isWalkingBack = !isWalkingBack;
        EnterState(State.Wait, ECharaMotion.Wait);
        UpdatePosition();
    }

    private bool FacesLeft => state == State.Walk ? WalkEndOffset.X > 0 == isWalkingBack : isWalkingBack != StartsFacingLeft;

    // At an angle of 0 figures look to the left. They are turned by 180 degrees to look to the right.
    private void UpdatePosition()
    {
        if (!isPlaced) return;
        Node.LocalPosition = startPosition + (WalkEndOffset * walkProgress) + new Vector3(0, heightOnStrings, 0);
        Body?.Node.LocalAngles = new Vector3(0, FacesLeft ? 0 : 180, 0);
    }
}

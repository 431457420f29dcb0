using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Somebody at home: walks to the other side of the room and back, or does something for a moment.</summary>
public sealed class Character : EngineBehaviour
{
    private static readonly ECharaMotion[] Actions =
        [ECharaMotion.Happy, ECharaMotion.Sad, ECharaMotion.Unique, ECharaMotion.Charge, ECharaMotion.Win];

    /// <summary>Whoever it is, and the animal that came along.</summary>
    public CharaController? Body, Totem;

    /// <summary>The way through the room, from where the object stands.</summary>
    public Vector3 Way;

    /// <summary>Seconds for it.</summary>
    public float WalkTime = 1;

    /// <summary>Looks to the left at first, as guests do.</summary>
    public bool LooksLeft;

    private Vector3 place;
    private float walked, rest, lifted;
    private bool isPlaced, isReturning;

    public enum State { Wait, Walk, Action }

    public ulong Id => Body?.UnitId ?? 0;

    public State state { get; private set; }

    public bool IsWait => state == State.Wait;

    /// <summary>Stands where they started.</summary>
    public bool IsAtHome => walked == 0;

    /// <summary>How high they hang on their strings; 0 for whoever stands on the floor.</summary>
    public float Lifted
    {
        get => lifted;
        set
        {
            lifted = value;
            Node.TryShow("Strings", value > 0);
            Node.Show("Shade", value == 0);
            Place();
        }
    }

    /// <summary>0 for nobody.</summary>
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
        if (state == State.Wait) Enter(State.Walk, ECharaMotion.Walk);
    }

    /// <summary>Runs in from far away.</summary>
    public void ComeFrom(Vector3 way, float time)
    {
        (Way, WalkTime, walked, isReturning) = (way, time, 1, true);
        Enter(State.Walk, ECharaMotion.Walk);
        Place();
    }

    /// <summary>Anything that comes to mind.</summary>
    public void SetAction() => SetAction(Actions[World.Random.Next(Actions.Length)]);

    public void SetAction(ECharaMotion motion)
    {
        rest = 2 + World.Random.NextSingle();
        Enter(State.Action, motion);
    }

    /// <summary>Back to where they stand when the room is entered.</summary>
    public void Reset()
    {
        (walked, isReturning) = (0, false);
        Enter(State.Wait, ECharaMotion.Wait);
        Place();
    }

    protected override void Created()
    {
        (place, isPlaced) = (Node.LocalPosition, true);
        Place();
    }

    protected override void Update()
    {
        if (state == State.Walk) Walk();
        else if (state == State.Action && Body is { IsMotionDone: true } && (rest -= World.DeltaTime) <= 0) Enter(State.Wait, ECharaMotion.Wait);
    }

    private void Enter(State entered, ECharaMotion motion)
    {
        state = entered;
        PlayAnim(motion);
    }

    private void Walk()
    {
        walked = Math.Clamp(walked + ((isReturning ? -1 : 1) * World.DeltaTime / WalkTime), 0, 1);
        Place();
        if (walked is not (0 or 1)) return;
        isReturning = !isReturning;
        Enter(State.Wait, ECharaMotion.Wait);
        Place();
    }

    private bool FacesLeft => state == State.Walk ? Way.X > 0 == isReturning : isReturning != LooksLeft;

    // A figure looks to the left unless it is turned.
    private void Place()
    {
        if (!isPlaced) return;
        Node.LocalPosition = place + (Way * walked) + new Vector3(0, lifted, 0);
        Body?.Node.LocalAngles = new Vector3(0, FacesLeft ? 0 : 180, 0);
    }
}

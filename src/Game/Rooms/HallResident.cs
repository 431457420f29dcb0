using Rokkaku.Game.Characters;
using Rokkaku.Game.Mansion3d;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// A character in a hall or in the common room of a cottage. When it is their turn they say a line. Afterwards they wait, walk about, do
/// something or say it again.
/// </summary>
public sealed class HallResident : EngineBehaviour
{
    private const float SpeechDelay = 0.5f, WalkTime = 1;

    private static readonly ECharaMotion[] IdleMotions =
    [
        ECharaMotion.Happy, ECharaMotion.Sad, ECharaMotion.Unique, ECharaMotion.Charge, ECharaMotion.Win,
    ];

    /// <summary>The points between which the character walks, relative to their place.</summary>
    private static readonly Vector2[] WalkOffsets = [Vector2.Zero, new(26, 5), new(-24, 3), new(8, -6)];

    public CharaController? Body, Totem;
    public SpeechBalloon? Balloon;

    /// <summary>Whether the mood of a line decides which sound it has. Otherwise all lines have the same sound.</summary>
    public bool MatchesSoundToBalloon;

    /// <summary>Whether the character is kept from speaking. They can still walk about and do things.</summary>
    public bool IsSilenced
    {
        get;
        set
        {
            field = value;
            if (value) Balloon?.Close();
        }
    }

    private Vector2? homePosition;
    private CharacterTalk line = new();
    private int currentWalkPointIndex;
    private bool mayActFreely;
    private Routine? activityRoutine, actionRoutine;

    public ulong UnitId => Body?.UnitId ?? 0;

    /// <summary>Whether the character's turn to speak is over. Also true if they have no line to say, or were stopped.</summary>
    public bool HasSpoken { get; private set; } = true;

    public bool IsTalking => Balloon is { IsVisible: true };

    /// <summary>Shows a unit, or nobody for null. A unit that is already there isn't interrupted.</summary>
    public void Show(UnitInfo? unit)
    {
        if (unit is not null && unit.UnitId == UnitId && Node.IsActiveSelf) return;
        StandStill();
        (mayActFreely, currentWalkPointIndex) = (false, 0);
        Node.SetActive(unit is not null);
        if (unit is null) return;
        PlaceAt(HomePosition);
        FaceMiddle();
        Body?.Show(unit.UnitId);
        Totem?.Node.SetActive(unit.HasTotem);
        if (unit.HasTotem) Totem?.Show(unit.UnitId, true);
        PlayWaiting();
    }

    /// <summary>Lets the character say a line after a delay. They do nothing else until <see cref="ActFreely"/> is called.</summary>
    public void SpeakAfter(CharacterTalk talk, float delay)
    {
        (line, HasSpoken) = (talk, false);
        activityRoutine = StartRoutine(CoSpeakThenActFreely(delay));
    }

    /// <summary>Lets the character walk about and do things, also after <see cref="StandStill"/> has stopped them.</summary>
    public void ActFreely()
    {
        mayActFreely = true;
        if (activityRoutine is not { IsRunning: true } && Node.IsActive) activityRoutine = StartRoutine(CoActFreely());
    }

    /// <summary>Stops the character where they are, and ends what they say.</summary>
    public void StandStill()
    {
        StopRoutine(activityRoutine);
        StopRoutine(actionRoutine);
        HasSpoken = true;
        CloseBalloon();
    }

    /// <summary>Closes the balloon, and plays the waiting animation.</summary>
    public void CloseBalloon()
    {
        Balloon?.Close();
        PlayWaiting();
    }

    /// <summary>Plays the waiting animation from a random point, so that the characters don't move in step.</summary>
    private void PlayWaiting() => Play(ECharaMotion.Wait, World.Random.NextSingle());

    private Vector2 HomePosition => homePosition ??= new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y);

    private IEnumerator<Wait?> CoSpeakThenActFreely(float delay)
    {
        yield return Wait.Seconds(SpeechDelay + delay);
        Speak();
        yield return Wait.Seconds(SpeechDelay);
        HasSpoken = true;
        while (!mayActFreely) yield return null;
        activityRoutine = StartRoutine(CoActFreely());
    }

    private IEnumerator<Wait?> CoActFreely()
    {
        yield return Wait.Seconds(1 + World.Random.NextSingle());
        if (World.Random.Next(2) == 0) yield return actionRoutine = StartRoutine(CoWalk(World.Random.Next(WalkOffsets.Length)));
        while (true)
        {
            var hasTalked = IsTalking;
            CloseBalloon();
            if (!hasTalked && World.Random.Next(2) == 0) Speak();
            yield return Wait.Seconds(4 + (2 * World.Random.NextSingle()));
            yield return actionRoutine = StartRoutine(World.Random.Next(11) == 0
                ? CoPlayMotion(IdleMotions[World.Random.Next(IdleMotions.Length)])
                : CoWalk(World.Random.Next(WalkOffsets.Length)));
        }
    }

    private IEnumerator<Wait?> CoWalk(int next)
    {
        if (next == currentWalkPointIndex) yield break;
        CloseBalloon();
        var (from, to) = (HomePosition + WalkOffsets[currentWalkPointIndex], HomePosition + WalkOffsets[next]);
        currentWalkPointIndex = next;
        FaceSide(to.X > from.X);
        Play(ECharaMotion.Walk);
        for (var walked = 0f; walked < WalkTime; walked += World.DeltaTime)
        {
            PlaceAt(Vector2.Lerp(from, to, walked / WalkTime));
            yield return null;
        }
        PlaceAt(to);
        FaceMiddle();
    }

    private IEnumerator<Wait?> CoPlayMotion(ECharaMotion motion)
    {
        Play(motion);
        yield return Wait.Until(() => Body is not { IsMotionDone: false });
        yield return Wait.Seconds(2 + World.Random.NextSingle());
    }

    private void Speak()
    {
        if (IsSilenced) return;
        Balloon?.Open(line.Text);
        Play(line.Anim);
        // Each of these sounds already contains the pop of the opening balloon.
        PlaySound(MatchesSoundToBalloon ? DialogueBalloon.GetOpeningSound(line.Window) : SoundId.SE_1205_PremiumTalkWindow);
    }

    private void Play(ECharaMotion motion, float from = 0)
    {
        Body?.PlayMotion(motion, from);
        if (Totem is { Node.IsActive: true }) Totem.PlayMotion(motion, from);
    }

    private void PlaceAt(Vector2 place) => Node.LocalPosition = new Vector3(place, 0);

    private void FaceMiddle() => FaceSide(HomePosition.X < 0);

    // At an angle of 0 figures look to the left. They are turned by 180 degrees to look to the right.
    private void FaceSide(bool right)
    {
        foreach (var figure in (CharaController?[])[Body, Totem]) figure?.Node.LocalAngles = new Vector3(0, right ? 180 : 0, 0);
        if (Totem?.Get<TotemAttack>() is { } leap) leap.LeapVector.X = MathF.CopySign(leap.LeapVector.X, right ? 1 : -1);
    }
}

namespace Rokkaku.Game.Mansion3d;

/// <summary>The owner and the guest of a room. An owner without a guest walks about and does things.</summary>
public sealed class RoomResidents : EngineBehaviour
{
    /// <summary>
    /// ActionsPerSecond: how often per second, on average, a rested owner starts to walk. At the starting place, the owner
    /// begins other actions just as often; elsewhere, none. RestAfterWalk: the shortest rest after a walk or another action, in seconds.
    /// </summary>
    private const float ActionsPerSecond = 0.6f, RestAfterWalk = 0.5f;

    /// <summary>The seconds that it takes to pull a character up on strings, or to let one down, and how far they move.</summary>
    private const float PullUpSeconds = 0.2f, LetDownSeconds = 0.35f, LiftHeight = 640;

    public Character? Owner, Guest;

    private float restSecondsLeft;
    private bool wasIdle = true;
    private Routine? ownerReplacementRoutine, guestReplacementRoutine;

    /// <summary>The units that are in the room once <see cref="StartReplacingCharacters"/> has exchanged the characters; 0 for none.</summary>
    private ulong nextOwner, nextGuest;

    /// <summary>Whether the characters are busy, for example with a talk. The owner begins nothing else meanwhile.</summary>
    public bool IsCutIn { get; set; }

    /// <summary>Whether characters are kept out of the room for now, as while the player chooses furniture.</summary>
    public bool IsRoomKeptEmpty { get; set; }

    public void Show(ulong owner, ulong guest)
    {
        if (Owner?.Id != owner || Guest?.Id != guest) Owner?.Reset();
        Owner?.Show(owner);
        Guest?.Show(guest);
    }

    /// <summary>Changes the characters. If the room is visible, those who leave are pulled up on strings, and new ones are let down.</summary>
    public void StartReplacingCharacters(ulong owner, ulong guest)
    {
        if (IsRoomKeptEmpty) (owner, guest) = (0, 0);
        if (!Node.IsActive)
        {
            Show(owner, guest);
            return;
        }
        (nextOwner, nextGuest) = (owner, guest);
        // If the guest changes, puts the owner back at the starting place, because a new guest needs the space.
        if (guest != Guest?.Id) Owner?.Reset();
        StartReplacingCharacter(Owner, owner, ref ownerReplacementRoutine);
        StartReplacingCharacter(Guest, guest, ref guestReplacementRoutine);
    }

    private void StartReplacingCharacter(Character? who, ulong unit, ref Routine? moves)
    {
        if (who is null) return;
        // Stops a running exchange even if the character in the room is to stay: it may be pulling that character up.
        StopRoutine(moves);
        if (who.Id != unit || who.HeightOnStrings != 0) moves = StartRoutine(CoReplaceCharacter(who, unit));
    }

    /// <summary>Completes a running exchange of characters at once when the room is hidden.</summary>
    protected override void OnDisabled()
    {
        FinishReplacing(Owner, nextOwner, ownerReplacementRoutine);
        FinishReplacing(Guest, nextGuest, guestReplacementRoutine);
    }

    private void FinishReplacing(Character? who, ulong unit, Routine? moves)
    {
        if (moves is not { IsRunning: true }) return;
        StopRoutine(moves);
        who?.Show(unit);
        who?.HeightOnStrings = 0;
    }

    private IEnumerator<Wait?> CoReplaceCharacter(Character who, ulong unit)
    {
        if (who.Id != unit)
        {
            for (; who.Id != 0 && who.HeightOnStrings < LiftHeight; who.HeightOnStrings += LiftHeight * World.DeltaTime / PullUpSeconds)
                yield return null;
            who.Show(unit);
            who.HeightOnStrings = LiftHeight;
            if (unit != 0) PlaySound(SoundId.SE_0090_SlideUI);
        }
        for (; unit != 0 && who.HeightOnStrings > 0;
            who.HeightOnStrings = Math.Max(0, who.HeightOnStrings - (LiftHeight * World.DeltaTime / LetDownSeconds)))
            yield return null;
        who.HeightOnStrings = 0;
        // The owner and the guest are happy when the guest arrives.
        if (who == Guest && unit != 0) foreach (var friend in (Character?[])[Owner, Guest]) friend?.SetAction(ECharaMotion.Happy);
    }

    protected override void Update()
    {
        if (Owner is not { Id: not 0 }) return;
        if (Owner.IsWait && !wasIdle) restSecondsLeft = RestAfterWalk + (Owner.IsAtStart ? World.Random.NextSingle() : 0);
        wasIdle = Owner.IsWait;
        restSecondsLeft = Math.Max(0, restSecondsLeft - World.DeltaTime);
        if (!Owner.IsWait || IsCutIn || restSecondsLeft > 0 || Guest is { Id: not 0 }) return;
        var idea = World.Random.NextSingle() / World.DeltaTime;
        if (idea < ActionsPerSecond) Owner.SetWalk();
        else if (idea < 2 * ActionsPerSecond && Owner.IsAtStart) Owner.SetAction();
    }
}

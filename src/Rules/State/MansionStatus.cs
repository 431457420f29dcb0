/*
 * Tracks the mansion's experience and derives from it the level, the rooms that can be opened and
 * the number of floors. SetExp computes the level from the master data and unlocks rooms, while
 * Load takes level and room states as the server sends them. Floor follows from the opened rooms,
 * so code that opens rooms must finish with CheckFloor, which also updates the owner's FloorCount.
 */
namespace Rokkaku.Rules.State;

/// <summary>The experience, level, rooms and floors of the mansion.</summary>
public class MansionStatus(PlayerState owner) : appSettingBase
{
    public const ulong MAX_EXP = 99999999;
    public const int MAX_FLOORS = 3;
    public const int MAX_ROOMS_PER_FLOOR = 8;

    private const int FirstRoomNumber = 101;
    private const int MaxBeginnerMansionLevel = 4;

    public ulong Exp;
    public int Level;
    public int Floor;
    public RoomStatus[]? Rooms;

    /// <summary>
    /// The order matters: IsLocked and IsOpened compare by size, and Locked must stay 0 so that a
    /// new array starts with locked rooms.
    /// </summary>
    public enum RoomStatus
    {
        Locked,
        Unlocked,
        Opened,
    }

    public override void Setup()
    {
        (Exp, Level, Rooms) = (0, 0, null);
        Fixup();
    }

    public override void Fixup()
    {
        // Repairs loaded data as well as filling a new state: level 1 is the minimum, and room 101
        // is always open.
        Level = Math.Max(Level, 1);
        Rooms ??= new RoomStatus[MAX_FLOORS * MAX_ROOMS_PER_FLOOR];
        Open(FirstRoomNumber);
        CheckUnlock();
    }

    public void Load(U_Player? u_player, U_Room[]? u_room)
    {
        // Without a player row, experience and level keep their values; rooms without a row keep
        // their state.
        Exp = u_player?.mansion_exp ?? Exp;
        Level = u_player?.mansion_level ?? Level;
        foreach (var row in u_room ?? []) SetRoomStatus(row.room_no, row.is_release ? RoomStatus.Opened : RoomStatus.Unlocked);

        CheckFloor();
    }

    /// <summary>
    /// Numbers outside the mansion count as locked, and SetRoomStatus ignores them, so callers
    /// needn't check the range.
    /// </summary>
    public RoomStatus Room(int room_no) => RoomIndex(room_no) is { } index ? RoomStatuses[index] : RoomStatus.Locked;

    public bool IsLocked(int room_no) => Room(room_no) < RoomStatus.Unlocked;

    public bool IsUnlocked(int room_no) => Room(room_no) == RoomStatus.Unlocked;

    public bool IsOpened(int room_no) => Room(room_no) > RoomStatus.Unlocked;

    public void Unlock(int room_no)
    {
        if (IsLocked(room_no)) SetRoomStatus(room_no, RoomStatus.Unlocked);
    }

    public void Open(int room_no)
    {
        if (!IsOpened(room_no))
        {
            SetRoomStatus(room_no, RoomStatus.Opened);
            CheckFloor();
        }
    }

    public void AddExp(ulong exp) => SetExp(Exp + exp);

    public void SetExp(ulong exp)
    {
        // The cap comes first, so that the level is looked up from the experience actually stored.
        Exp = Math.Min(exp, MAX_EXP);
        Level = owner.Master.MansionDatabase.GetMansionLevelByExp(Exp);
        CheckUnlock();
        if (Level > MaxBeginnerMansionLevel) owner.BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuideMansionLevel);
    }

    /// <summary>Raises the mansion to its highest level and opens all rooms.</summary>
    public void ToMax()
    {
        Exp = owner.Master.MansionDatabase.GetMansionExpTable()[^1].Next;
        Level = owner.Master.MansionDatabase.GetMansionLevelByExp(Exp);
        // Sets the states directly instead of calling Open, so the floors are counted once, after
        // the loop.
        foreach (var room_no in Enumerable.Range(1, MAX_FLOORS).SelectMany(GetFloorRoomNumbers)) SetRoomStatus(room_no, RoomStatus.Opened);

        CheckFloor();
    }

    private static int[] GetFloorRoomNumbers(int floor) =>
        [.. Enumerable.Range((floor * 100) + 1, MAX_ROOMS_PER_FLOOR)];

    private RoomStatus[] RoomStatuses => Rooms ??= new RoomStatus[MAX_FLOORS * MAX_ROOMS_PER_FLOOR];

    /// <summary>Returns the index in <see cref="Rooms"/> for room numbers 101 to 108, 201 to 208 and 301 to 308, and null for others.</summary>
    private static int? RoomIndex(int room_no)
    {
        // Room 203 gives floor 2 and room 3, thus index 8 + 3 - 1 = 10.
        var (floor, room) = Math.DivRem(room_no, 100);
        return floor is >= 1 and <= MAX_FLOORS && room is >= 1 and <= MAX_ROOMS_PER_FLOOR
            ? ((floor - 1) * MAX_ROOMS_PER_FLOOR) + room - 1
            : null;
    }

    private void SetRoomStatus(int room_no, RoomStatus status)
    {
        if (RoomIndex(room_no) is { } index) RoomStatuses[index] = status;
    }

    /// <summary>Unlocks the rooms of all levels that the mansion has reached.</summary>
    private void CheckUnlock()
    {
        foreach (var level in owner.Master.MansionDatabase.GetMansionExpTable())
        {
            // Unlocks before testing Next, so the level in progress is included. With Next values
            // of 100, 300 and 600 and 150 experience, the first two rows unlock their rooms and
            // the third isn't reached. This relies on rows in ascending order. Opened rooms stay
            // open, as Unlock only changes locked ones.
            Unlock(level.RoomNo);
            if (level.Next > Exp) break;
        }

        CheckFloor();
    }

    /// <summary>Updates the number of floors: the second and the third are each added once all rooms of the floor below are open.</summary>
    private void CheckFloor()
    {
        Floor = IsFloorFullyOpened(2) ? 3 : IsFloorFullyOpened(1) ? 2 : 1;
        // Floor is computed afresh each time, but FloorCount[0] only ever rises here.
        owner.FloorCount[0] = Math.Max(owner.FloorCount[0], Floor);
    }

    private bool IsFloorFullyOpened(int floor) => Array.TrueForAll(GetFloorRoomNumbers(floor), IsOpened);
}

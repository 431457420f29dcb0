namespace Rokkaku.Game.Battle.Board;

/// <summary>How far the board has filled: not begun (None), pieces are being added (Spawn), the last one was added (Drop), done (Wait).</summary>
public enum ESpawnState { None, Spawn, Drop, Wait }

public enum ETouchState { Wait, Drag }

/// <summary>The phases of the battle. After a win the last one is ClearWait, after a loss LostWait.</summary>
public enum EClearState
{
    Prepare, Playing, RushTimeWait, RushTimeStart, RushTimeEnd, RushTimeEndWait, ClearPrepare, Clear, ClearWait, Lost, LostShow, LostWait,
}

/// <summary>The steps that follow once the time is up or the enemy is beaten. Only a practice uses Restart.</summary>
public enum EEndCheckState { TimeUp, ProcSkills, ProcBombs, ProcMatching, End, Restart }

/// <summary>The steps at the end of a fever: the last matches are made, then all its combos pop, then the final blow follows.</summary>
public enum EFollowUpEnd { None, WaitLastProcess, WaitFlip, WaitCharge, Attack, AttackEffect, EndWait, End }

/// <summary>
/// How far a group of matching pieces overlaps with a combo on the board. Retry means that a special piece had to leave the group, and that the
/// search for groups must be repeated without it.
/// </summary>
public enum EMatchState { Full, Partial, None, Retry }

/// <summary>
/// Which character a normal piece type stands for. Me is the owner of the skill that names the type. Him is the leader, or the partner if Me is the
/// leader. Them stands for the helpers, Us for the whole team. If several characters fit, one is chosen by chance. The values are the ids of the
/// normal types in m_piece_type.json.
/// </summary>
public enum ETypeSelection { Me = 1, Him = 2, ExcludingMe = 3, ExcludingHim = 4, Leader = 5, Sub = 6, Them = 7, Us = 8 }

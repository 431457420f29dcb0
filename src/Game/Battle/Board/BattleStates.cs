namespace Rokkaku.Game.Battle.Board;

/// <summary>How the board fills: one piece a frame, then the last ones land.</summary>
public enum ESpawnState { None, Spawn, Drop, Wait }

public enum ETouchState { Wait, Drag }

/// <summary>The course of the battle. The scene leaves it at ClearWait or LostWait.</summary>
public enum EClearState
{
    Prepare, Playing, RushTimeWait, RushTimeStart, RushTimeEnd, RushTimeEndWait, ClearPrepare, Clear, ClearWait, Lost, LostShow, LostWait,
}

/// <summary>What still happens on the board once time is over.</summary>
public enum EEndCheckState { TimeUp, ProcSkills, ProcBombs, ProcMatching, End, Restart }

/// <summary>The end of a fever, from the last matches to the finishing blow.</summary>
public enum EFollowUpEnd { None, WaitLastProcess, WaitFlip, WaitCharge, Attack, AttackEffect, EndWait, End }

/// <summary>How a group lies on a combo that stands already.</summary>
public enum EMatchState { Full, Partial, None, Retry }

/// <summary>Which character the id of a normal piece type means, seen from another one.</summary>
public enum ETypeSelection { Me = 1, Him = 2, ExcludingMe = 3, ExcludingHim = 4, Leader = 5, Sub = 6, Them = 7, Us = 8 }

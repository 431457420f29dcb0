namespace Rokkaku.Game.Framework;

/// <summary>
/// Runs a scene as a series of numbered states. If a state is reserved when a tick ends, the current state is left, and the reserved one begins in
/// the next tick. In between there is no current state.
/// </summary>
public sealed class StateMachine : EngineBehaviour
{
    private StateInfo?[] stateInfoList = [];

    public delegate void StateMethod(StateMachine machine);

    public State? CurrentState { get; private set; }

    public int CurrentStateId => CurrentState?.StateId ?? -1;

    public int PreviousStateId { get; private set; } = -1;

    public int ReservedStateId { get; private set; }

    public void Reset(int stateCount) => stateInfoList = new StateInfo?[stateCount];

    /// <summary>Adds a state. Returns false if the number is too high or the name is taken.</summary>
    public bool RegisterState(int id, string name, StateMethod? enter, StateMethod? tick, StateMethod? exit)
    {
        if (id >= stateInfoList.Length || GetStateId(name) >= 0) return false;
        stateInfoList[id] = new StateInfo(name, enter, tick, exit);
        return true;
    }

    public bool ReserveState(int id)
    {
        ReservedStateId = id;
        return true;
    }

    public int GetStateId(string name) => Array.FindIndex(stateInfoList, s => s?.Name == name);

    public StateInfo? GetStateInfo(int id) => id >= 0 && id < stateInfoList.Length ? stateInfoList[id] : null;

    public void Tick()
    {
        if (ReservedStateId >= 0) Enter();
        else TickCurrent();
        if (ReservedStateId >= 0) Exit();
    }

    private void Enter()
    {
        // Leaves the old state first, because its exit handler may still change which state is reserved.
        if (CurrentState is not null) Exit();
        var id = ReservedStateId;
        ReservedStateId = -1;
        CurrentState = GetStateInfo(id) is { } info ? new State(id, PreviousStateId, info) : null;
        if (CurrentState is null) return;
        CurrentState.Info.EnterMethod?.Invoke(this);
        TickCurrent();
    }

    private void Exit()
    {
        CurrentState?.Info.ExitMethod?.Invoke(this);
        PreviousStateId = CurrentStateId;
        CurrentState = null;
    }

    private void TickCurrent()
    {
        if (CurrentState is not { } state) return;
        state.Info.TickMethod?.Invoke(this);
        state.StateTime += Engine.GameDeltaTime;
    }

    public sealed record StateInfo(string Name, StateMethod? EnterMethod, StateMethod? TickMethod, StateMethod? ExitMethod);

    public sealed class State(int stateId, int previousStateId, StateInfo info)
    {
        public int StateId => stateId;

        public int PreviousStateId => previousStateId;

        public StateInfo Info => info;

        public float StateTime { get; internal set; }

        /// <summary>A counter that the handlers of the state can use as they like.</summary>
        public int Step { get; set; }
    }
}

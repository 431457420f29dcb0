using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Home;

/// <summary>The door of the house: who has come in, what they own, and the way into the battle.</summary>
public sealed class HomeScene : SceneBase
{
    private enum State { Wait, Main, Battle }

    public static HomeScene? Instance { get; private set; }

    protected override void Started()
    {
        Instance = this;
        base.Started();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (Instance == this) Instance = null;
    }

    protected override void PostInit()
    {
        stateMachine = Node.Add<StateMachine>();
        stateMachine.Reset(3);
        stateMachine.RegisterState((int)State.Wait, nameof(State.Wait), null, TickWait, null);
        stateMachine.RegisterState((int)State.Main, nameof(State.Main), EnterMain, null, null);
        stateMachine.RegisterState((int)State.Battle, nameof(State.Battle), EnterBattle, TickBattle, null);
    }

    /// <summary>Leaves for the battle, once.</summary>
    public void GoToBattle()
    {
        if (stateMachine?.CurrentStateId == (int)State.Main) stateMachine.ReserveState((int)State.Battle);
    }

    private static void TickWait(StateMachine machine)
    {
        if (ResourceManager.IsPlayerDataReady) machine.ReserveState((int)State.Main);
    }

    private void EnterMain(StateMachine machine)
    {
        WebApiManager.IsInPuzzle = false;
        World.Find<HomeDoor>(includeInactive: true)?.Show(ResourceManager.PlayerData);
        PlayBgm(SoundId.BGM_02_Main);
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, 1);
    }

    private void EnterBattle(StateMachine machine) => UIManager.FadeController?.StartState(FadeController.EState.FadeOutAndLoading, false, 1);

    private void TickBattle(StateMachine machine)
    {
        if (machine.CurrentState!.Step > 0 || UIManager.FadeController is { CurrentState: not FadeController.EState.Black }) return;
        machine.CurrentState.Step = 1;
        LoadLevel("PuzzleScene");
    }
}

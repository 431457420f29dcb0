namespace Rokkaku.Game.Framework.Samples;

/// <summary>A scene for trying out widgets: it shows the templates of its asset list, fades in and plays music.</summary>
public sealed class SampleScene : SceneBase
{
    protected override void PostInit()
    {
        stateMachine = Node.Add<StateMachine>();
        stateMachine.Reset(1);
        stateMachine.RegisterState(0, "Open", _ => FadeInWithMusic(), null, null);
    }

    private void FadeInWithMusic()
    {
        PlayBgm(SoundId.BGM_01_Title);
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, false, FadeController.DEFAULT_SPEED);
    }
}

using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// An actor in the toy theatre. One layer of the animator decides when the actor begins to speak; the table "TheaterParam" says which one. This
/// layer goes on to its next state when one of three parameters has reached a certain value: "Timer" is the number of seconds in this state,
/// "Progress" is the value of <see cref="CinemaController.Progress"/>, and "Skip" is set when the player has read what the actor says in this
/// state. The layer's clips can call the methods here that begin with C_.
/// </summary>
public sealed class CinemaModel : EngineBehaviour
{
    public CharaController? Chara;
    public Animator? Anim;

    /// <summary>The sheet of paper that the King turns back into.</summary>
    public Node? KingAsPaper;

    /// <summary>The height at which an actor's face should be, as far as the limits below allow.</summary>
    public float TargetFaceHeight = 236;
    public float MaxScale = 1.42f, MinScale = 0.82f;

    /// <summary>How far a figure may reach to either side of the actor's place. It is moved aside if needed, and made smaller if too wide.</summary>
    public Vector2 ActorSpaceLimits = new(-999, 999);

    /// <summary>How far the balloons are shifted, so that their tails point at the actor in this place.</summary>
    public Vector2 BalloonShift;

    private CinemaController? cinemaController;
    private CharacterTalk[] talk = [];
    private int talkIndex, playLayer = -1;
    private string currentStateName = "";
    private float secondsInState;
    private bool waitForNextTalk;

    public ulong CharaID { get; private set; }

    public bool IsValid => CharaID != 0;

    /// <summary>Whether the actor has finished. The curtain falls when all actors have, or when the player skips the play.</summary>
    public bool IsSequenceComplete { get; private set; }

    public ETalkType LastTalkType { get; private set; }

    public CharacterTalk? CurrentTalk => talk.ElementAtOrDefault(talkIndex);

    public bool HasMoreTalk => talkIndex < talk.Length;

    public void SetChara(CinemaController controller, ulong unitId, bool isTotem, float scale, CharacterTalk[] lines)
    {
        (cinemaController, CharaID, talk) = (controller, unitId, lines);
        Node.SetActive(IsValid);
        if (!IsValid || Chara is not { } chara) return;
        chara.Show(unitId, isTotem);
        if (chara.Figure is not { Figure: not null } figure) return;
        var face = GetFaceHeight(figure);
        var size = (face > 0 ? Math.Clamp(TargetFaceHeight / face, MinScale, MaxScale) : 1) * (scale == 0 ? 1 : scale);
        PlaceFigure(figure, Math.Min(size, (ActorSpaceLimits.Y - ActorSpaceLimits.X) / figure.Extent.Width));
    }

    /// <summary>Starts the actor's part: the animator's layer with this name. If there is no such layer, the actor has finished at once.</summary>
    public void StartPlayLayer(string name)
    {
        playLayer = Anim?.FindLayerIndex(name) ?? -1;
        if (playLayer >= 0) Anim!.SetLayerWeight(playLayer, 1);
        else
        {
            World.Log($"{Node}: no part \"{name}\" on the theatre");
            IsSequenceComplete = true;
        }
    }

    /// <summary>Sets how many lines the player has read. An actor who has waited for another actor's line then continues to speak.</summary>
    public void SetLocalProgress(int value)
    {
        if (waitForNextTalk) C_ContinueLastTalk();
        waitForNextTalk = false;
        Anim?.SetFloat("Progress", value);
    }

    public void ActivateSkip(bool set) => Anim?.SetBool("Skip", set);

    public void WaitNextTalk(bool set) => waitForNextTalk = set;

    public void DisableChara() => Anim?.Speed = 0;

    public void C_StartTopLeftTalk() => Say(ETalkType.TopLeft);

    public void C_StartBottomRightTalk() => Say(ETalkType.BottomRight);

    public void C_ContinueLastTalk() => Say(LastTalkType);

    /// <summary>Opens an empty balloon.</summary>
    public void C_ShowTopLeftTalk() => cinemaController?.ShowBalloon(ETalkType.TopLeft, this);

    public void C_ShowBottomRightTalk() => cinemaController?.ShowBalloon(ETalkType.BottomRight, this);

    public void C_HideTopLeftTalk() => cinemaController?.HideBalloon(ETalkType.TopLeft);

    public void C_HideBottomRightTalk() => cinemaController?.HideBalloon(ETalkType.BottomRight);

    public void C_AddGlobalProgress(int value) => cinemaController?.AddProgress(value);

    public void C_SetGlobalProgress(int value) => cinemaController?.SetProgress(value);

    public void C_ChangeMotion(ECharaMotion motion)
    {
        Chara?.SetPlaySpeed(1);
        Chara?.PlayMotion(motion, 0);
    }

    public void C_SetMotionSpeed(float speed) => Chara?.SetPlaySpeed(speed);

    public void C_TurnLook() => Chara?.TurnLook();

    public void C_TurnIntoPaper()
    {
        Chara?.Node.SetActive(false);
        KingAsPaper?.SetActive(true);
    }

    public void C_SetBGIndex(int index) => cinemaController?.SetBgTexture(index);

    public void C_SetSequenceComplete() => IsSequenceComplete = true;

    protected override void Update()
    {
        if (playLayer < 0 || Anim is not { } anim) return;
        if (anim.GetCurrentStateName(playLayer) is var state && state != currentStateName) (currentStateName, secondsInState) = (state, 0);
        anim.SetFloat("Timer", secondsInState += World.DeltaTime);
    }

    private void Say(ETalkType place)
    {
        if (place == ETalkType.None) return;
        LastTalkType = place;
        ActivateSkip(false);
        var line = CurrentTalk;
        talkIndex++;
        cinemaController?.StartLine(place, this, line);
    }

    private void PlaceFigure(FigureView figure, float size)
    {
        var (node, extent) = (figure.Node, figure.Extent);
        node.LocalScale = new Vector3(size);
        var isTurned = Vector3.Transform(Vector3.UnitX, node.LocalRotation).X < 0;
        var (left, right) = isTurned ? (-extent.Right, -extent.X) : (extent.X, extent.Right);
        var aside = Math.Max(Math.Min(0, ActorSpaceLimits.Y - (right * size)), ActorSpaceLimits.X - (left * size));
        // Moves all child nodes, so that the disc under the figure stays under it.
        foreach (var part in Node.Children) part.LocalPosition += new Vector3(aside, 0, 0);
    }

    private static float GetFaceHeight(FigureView figure) => figure.FaceNode?.LocalPosition.Y ?? 0;
}

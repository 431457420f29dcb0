using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Figures;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>One who plays on the toy theatre.</summary>
public sealed class CinemaModel : EngineBehaviour
{
    public CharaController? Chara;

    /// <summary>How high the face of an actor stands; small people come nearer.</summary>
    public float FaceHeight = 236;
    public float Largest = 1.42f, Least = 0.82f;

    /// <summary>Figures with words on them, which nobody could read from the other side.</summary>
    public string[] Written = [];

    public void Enter(ulong unitId, bool isTotem, float scale)
    {
        Node.SetActive(unitId != 0);
        if (unitId == 0 || Chara is not { } chara) return;
        chara.Show(unitId, isTotem);
        if (chara.Figure?.Figure is { } shown && Written.Contains(shown.Name)) chara.Node.LocalRotation = Quaternion.Identity;
        var face = chara.Figure is { Figure: not null } figure ? FaceOf(figure) : 0;
        var size = face > 0 ? Math.Clamp(FaceHeight / face, Least, Largest) : 1;
        chara.Node.LocalScale = new Vector3(size * (scale == 0 ? 1 : scale));
    }

    /// <summary>Does what belongs to a line.</summary>
    public void Act(CharacterTalk line)
    {
        if (line.TurnLook) Chara?.TurnLook();
        Chara?.PlayMotion(line.Anim, 0);
    }

    private static float FaceOf(FigureView figure) => figure.Node.Find("bone_root/Root/Face_Center")?.LocalPosition.Y ?? 0;
}

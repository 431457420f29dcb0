using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Photo;

/// <summary>Shows a character frozen at the climax of a movement.</summary>
public sealed class PosedFigure : EngineBehaviour
{
    public void Show(ulong unitId, ECharaMotion motion)
    {
        if (Get<CharaController>() is not { } person) return;
        person.Show(unitId);
        person.PlayMotion(motion, 0);
        person.PlayMotion(motion, Math.Min(person.Figure?.NormalizedPeakTime ?? 0, 1));
        person.SetPlaySpeed(0);
    }
}

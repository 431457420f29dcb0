using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Party;

/// <summary>Somebody on the roof. All share the beat, but not the step.</summary>
public sealed class RooftopGuest : EngineBehaviour
{
    /// <summary>How often somebody cheers when tapped.</summary>
    private const float Cheers = 3;

    private bool isDancing;

    public CharaController? Chara;

    /// <summary>A movement of their own, like "dance_1".</summary>
    public string Dance { get; set; } = "";

    public bool IsDancing
    {
        get => isDancing;
        set
        {
            if (isDancing == value) return;
            isDancing = value;
            if (value) Step();
            else Play(ECharaMotion.Wait);
        }
    }

    public void Play(ECharaMotion motion) => Chara?.PlayMotion(motion, 0);

    protected override void Update()
    {
        if (isDancing && Chara is { CurrentMotion: not ECharaMotion.Wait, GetMotionPlayRate: >= Cheers }) Step();
    }

    /// <summary>Falls in with the others.</summary>
    private void Step()
    {
        Play(ECharaMotion.Wait);
        if (Chara?.Figure is not { } figure || Dance == "") return;
        figure.Play(Dance, 0);
        if (figure.Length > 0) figure.Play(Dance, (float)(World.Time / figure.Length % 1));
    }
}

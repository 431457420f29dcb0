using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Party;

/// <summary>A guest on the roof. All guests dance to the same beat, but not all with the same steps.</summary>
public sealed class RooftopGuest : EngineBehaviour
{
    /// <summary>How many times a guest cheers before dancing again.</summary>
    private const float CheerRepeats = 3;

    private bool isDancing;

    public CharaController? Chara;

    /// <summary>The name of the guest's dance, such as "dance_1".</summary>
    public string DanceName { get; set; } = "";

    public bool IsDancing
    {
        get => isDancing;
        set
        {
            if (isDancing == value) return;
            isDancing = value;
            if (value) StartDance();
            else Play(ECharaMotion.Wait);
        }
    }

    public void Play(ECharaMotion motion) => Chara?.PlayMotion(motion, 0);

    // A figure loses its motion when its object is switched off, as when the player chooses new guests.
    protected override void OnEnabled()
    {
        if (isDancing) StartDance();
    }

    protected override void Update()
    {
        if (isDancing && Chara is { CurrentMotion: not ECharaMotion.Wait, GetMotionPlayRate: >= CheerRepeats }) StartDance();
    }

    /// <summary>Starts the dance in time with the other guests.</summary>
    private void StartDance()
    {
        Play(ECharaMotion.Wait);
        if (Chara?.Figure is not { } figure || DanceName == "") return;
        figure.Play(DanceName, 0);
        if (figure.MovementLength > 0) figure.Play(DanceName, (float)(World.Time / figure.MovementLength % 1));
    }
}

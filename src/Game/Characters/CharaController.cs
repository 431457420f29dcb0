using Rokkaku.Platform;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters;

/// <summary>
/// A person, a villain or a totem on the screen, of whatever size and place its object has. It shows whoever it is told to and plays
/// their motions. Somebody without a figure is nobody to be seen, and done with everything at once.
/// </summary>
public sealed class CharaController : EngineBehaviour
{
    /// <summary>The figure of the object itself, unless set.</summary>
    public FigureView? Figure;

    /// <summary>Whom a template shows from the start.</summary>
    public ulong UnitId;

    /// <summary>Shows the unit's companion.</summary>
    public bool IsTotem;

    /// <summary>The motion that it starts with, and goes back to after short ones.</summary>
    public ECharaMotion Resting = ECharaMotion.Wait;

    /// <summary>Goes back to rest by itself when a motion has ended.</summary>
    public bool ReturnsToRest;

    /// <summary>The room above their feet: who is taller is shown smaller, so that nobody's hat ends behind a frame. 0 for any height.</summary>
    public float Headroom;

    private Vector3? usualSize;
    private Colour flash;
    private float flashTime, flashed;

    public ECharaMotion CurrentMotion { get; private set; }

    /// <summary>The motion that was wanted last is known to the figure and has begun.</summary>
    public bool IsPlayingSuccessfully { get; private set; }

    public bool IsActiveAndPlaying => IsPlayingSuccessfully && Node.IsActive;

    public bool IsVisible => Figure is { IsOn: true };

    /// <summary>Passes of the motion, counting on past 1.</summary>
    public float GetMotionPlayRate => Figure?.NormalizedTime ?? 1;

    public bool IsMotionDone => GetMotionPlayRate >= 1;

    /// <summary>The motion has come to the moment that it is about: a blow lands, a shout is out.</summary>
    public bool IsSpecialTimingDone => Figure is null || GetMotionPlayRate >= Math.Min(Figure.PeakTime, 1);

    /// <summary>Shows only the shape, in this colour.</summary>
    public Colour? Silhouette
    {
        set
        {
            // A flash that was cut short would bring the colours back.
            flashTime = 0;
            Figure?.Silhouette = value;
        }
    }

    /// <summary>A face to keep whatever the motion says, like "joy"; empty leaves it to the motion.</summary>
    public string Mood { set => Figure?.Mood = value; }

    public void Show(ulong unitId) => Show(unitId, IsTotem);

    public void Show(ulong unitId, bool isTotem)
    {
        (UnitId, IsTotem) = (unitId, isTotem);
        Figure?.Figure = unitId == 0 ? null : FigureOf(unitId, isTotem);
        PlayMotion(Resting, 0);
        Fit();
    }

    public static Figure? FigureOf(ulong unitId, bool isTotem = false)
    {
        var name = ResourceManager.CharacterDatabase.GetUnitName(unitId);
        return ResourceManager.LoadAsset<Figure>(isTotem ? name + "_totem_figure" : name + "_figure");
    }

    /// <summary>Starts a motion, or lets it go on if it plays already. A figure that was hidden has forgotten its own.</summary>
    public void PlayMotion(ECharaMotion motion)
    {
        if (motion != CurrentMotion || !IsPlayingSuccessfully || Figure?.Movement != MovementOf(motion)) PlayMotion(motion, 0);
    }

    /// <summary>Starts a motion at a share of its length.</summary>
    public void PlayMotion(ECharaMotion motion, float time)
    {
        if (motion == ECharaMotion.None) return;
        CurrentMotion = motion;
        Figure?.Play(MovementOf(motion), time);
        IsPlayingSuccessfully = Figure is { Figure: not null, Length: > 0 };
    }

    public void SetVisible(bool set) => Figure?.IsOn = set;

    public void SetPlaySpeed(float speed) => Figure?.Speed = speed;

    /// <summary>Holds the first moment of the motion.</summary>
    public void PauseAnimation()
    {
        PlayMotion(CurrentMotion, 0);
        SetPlaySpeed(0);
    }

    /// <summary>Glows in a colour, most in the middle of the time.</summary>
    /// <param name="time">The share of its length at which it starts.</param>
    public void PlayColorFlash(float duration, Colour colour, float time = 0)
    {
        if (!Node.IsActive) return;
        (flash, flashTime, flashed) = (colour, duration, duration * time);
        Glow();
    }

    /// <summary>Looks the other way.</summary>
    public void TurnLook() => Node.LocalRotation = MathF.Abs(Node.LocalRotation.Y) > 0.001f
        ? Quaternion.Identity
        : Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    protected override void Created()
    {
        Figure ??= Get<FigureView>() ?? GetInChildren<FigureView>(true);
        if (UnitId != 0) Show(UnitId);
    }

    // Before that nobody is dressed, and can't be measured.
    protected override void Enabled() => Fit();

    protected override void Update()
    {
        if (ReturnsToRest && CurrentMotion != Resting && IsMotionDone) PlayMotion(Resting);
        if (flashTime <= 0) return;
        flashed += World.DeltaTime;
        Glow();
    }

    private void Glow()
    {
        var share = Math.Min(flashed / flashTime, 1);
        // Quickly at first, slowly towards the peak and the end.
        var strength = share < 0.5f ? 1 - MathF.Pow(1 - (2 * share), 3) : MathF.Pow(2 - (2 * share), 3);
        Figure?.Added = flash with { A = flash.A * strength };
        if (share >= 1) flashTime = 0;
    }

    private void Fit()
    {
        if (Headroom <= 0 || Figure is not { Extent.Top: > 0 } figure) return;
        var size = usualSize ??= figure.Node.LocalScale;
        figure.Node.LocalScale = size * Math.Min(1, Headroom / (size.Y * figure.Extent.Top));
    }

    private static string MovementOf(ECharaMotion motion) => motion switch
    {
        ECharaMotion.Unique or ECharaMotion.Unique2 => "proud",
        ECharaMotion.Atk => "attack",
        ECharaMotion.BattleWait => "wait",
        _ => motion.ToString().ToLowerInvariant(),
    };
}

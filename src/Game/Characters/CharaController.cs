using Rokkaku.Platform;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Shows the figure of a character, a villain or a totem, and plays its motions. Without a figure nothing can be seen, and every motion counts
/// as done at once.
/// </summary>
public sealed class CharaController : EngineBehaviour
{
    /// <summary>The view that draws the figure. If not set, the one on the same object or below is used.</summary>
    public FigureView? Figure;

    /// <summary>The id of the unit that is shown; 0 for none.</summary>
    public ulong UnitId;

    /// <summary>Whether to show the unit's totem in place of the unit.</summary>
    public bool IsTotem;

    /// <summary>The figure's first motion, which usually also plays when the figure is switched on again.</summary>
    public ECharaMotion InitialMotion = ECharaMotion.Wait;

    /// <summary>Whether the figure returns to <see cref="InitialMotion"/> by itself after playing another motion.</summary>
    public bool ReturnsToInitialMotion;

    /// <summary>The greatest height of the standing figure. Taller ones shrink, so that hats fit, too. 0 for no limit.</summary>
    public float MaxHeight;

    private Vector3? usualFigureScale;
    private Colour flashColour;
    private float flashSeconds, elapsedFlashSeconds;

    public ECharaMotion CurrentMotion { get; private set; }

    /// <summary>Whether the figure could start the last motion as soon as it was asked for. False if the figure lacks this motion.</summary>
    public bool IsPlayingSuccessfully { get; private set; }

    public bool IsActiveAndPlaying => IsPlayingSuccessfully && Node.IsActive;

    public bool IsVisible => Figure is { IsOn: true };

    /// <summary>How far the motion has been played, as a share of its length. From 1 on, it has ended or repeats.</summary>
    public float GetMotionPlayRate => Figure?.NormalizedTime ?? 1;

    public bool IsMotionDone => GetMotionPlayRate >= 1;

    /// <summary>Whether the motion has reached its peak, such as the moment when a blow lands.</summary>
    public bool IsSpecialTimingDone => Figure is null || GetMotionPlayRate >= Math.Min(Figure.NormalizedPeakTime, 1);

    /// <summary>The colour that fills the figure's whole shape; null for its usual colours.</summary>
    public Colour? SilhouetteColour
    {
        set
        {
            // Ends a running flash. Otherwise its next frame would replace the silhouette by the figure's usual colours.
            flashSeconds = 0;
            Figure?.SilhouetteColour = value;
        }
    }

    /// <summary>The facial expression to keep during every motion, like "joy"; empty for the motion's own.</summary>
    public string Mood { set => Figure?.Mood = value; }

    public void Show(ulong unitId) => Show(unitId, IsTotem);

    public void Show(ulong unitId, bool isTotem)
    {
        (UnitId, IsTotem) = (unitId, isTotem);
        Figure?.Figure = unitId == 0 ? null : LoadFigureAsset(unitId, isTotem);
        Figure?.StartMovementName = GetMovementName(InitialMotion);
        PlayMotion(InitialMotion, 0);
        FitHeight();
    }

    public static FigureAsset? LoadFigureAsset(ulong unitId, bool isTotem = false)
    {
        var name = ResourceManager.CharacterDatabase.GetUnitName(unitId);
        return ResourceManager.LoadAsset<FigureAsset>(isTotem ? name + "_totem_figure" : name + "_figure");
    }

    /// <summary>Starts a motion, unless it is the figure's current one. A figure loses its motion when its object is switched off.</summary>
    public void PlayMotion(ECharaMotion motion)
    {
        if (motion != CurrentMotion || !IsPlayingSuccessfully || Figure?.MovementName != GetMovementName(motion)) PlayMotion(motion, 0);
    }

    /// <summary>Starts a motion at a share of its length.</summary>
    public void PlayMotion(ECharaMotion motion, float time)
    {
        if (motion == ECharaMotion.None) return;
        CurrentMotion = motion;
        Figure?.Play(GetMovementName(motion), time);
        IsPlayingSuccessfully = Figure is { Figure: not null, MovementLength: > 0 };
    }

    public void SetVisible(bool set) => Figure?.IsOn = set;

    public void SetPlaySpeed(float speed) => Figure?.Speed = speed;

    /// <summary>Holds the figure at the first moment of its motion.</summary>
    public void PauseAnimation()
    {
        PlayMotion(CurrentMotion, 0);
        SetPlaySpeed(0);
    }

    /// <summary>Lets the figure glow in a colour for a moment, brightest in the middle of that time.</summary>
    /// <param name="duration">The length of the flash in seconds.</param>
    /// <param name="colour">The colour at the brightest moment.</param>
    /// <param name="time">The share of the flash to skip at its beginning.</param>
    public void PlayColorFlash(float duration, Colour colour, float time = 0)
    {
        if (!Node.IsActive) return;
        (flashColour, flashSeconds, elapsedFlashSeconds) = (colour, duration, duration * time);
        UpdateFlash();
    }

    /// <summary>Turns the figure to face the other way.</summary>
    public void TurnLook() => Node.LocalRotation = MathF.Abs(Node.LocalRotation.Y) > 0.001f
        ? Quaternion.Identity
        : Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    protected override void OnCreated()
    {
        Figure ??= Get<FigureView>() ?? GetInChildren<FigureView>(true);
        if (UnitId != 0) Show(UnitId);
    }

    // A figure can only be measured once it is enabled.
    protected override void OnEnabled() => FitHeight();

    protected override void Update()
    {
        if (ReturnsToInitialMotion && CurrentMotion != InitialMotion && IsMotionDone) PlayMotion(InitialMotion);
        if (flashSeconds <= 0) return;
        elapsedFlashSeconds += World.DeltaTime;
        UpdateFlash();
    }

    private void UpdateFlash()
    {
        var share = Math.Min(elapsedFlashSeconds / flashSeconds, 1);
        // The glow rises and fades quickly at first, and then more slowly.
        var strength = share < 0.5f ? 1 - MathF.Pow(1 - (2 * share), 3) : MathF.Pow(2 - (2 * share), 3);
        Figure?.AddedColour = flashColour with { A = flashColour.A * strength };
        if (share >= 1) flashSeconds = 0;
    }

    private void FitHeight()
    {
        if (MaxHeight <= 0 || Figure is not { StandingHeight: > 0 } figure) return;
        var scale = usualFigureScale ??= figure.Node.LocalScale;
        figure.Node.LocalScale = scale * Math.Min(1, MaxHeight / (scale.Y * figure.StandingHeight));
    }

    private static string GetMovementName(ECharaMotion motion) => motion switch
    {
        ECharaMotion.Unique or ECharaMotion.Unique2 => "proud",
        ECharaMotion.Atk => "attack",
        ECharaMotion.BattleWait => "wait",
        _ => motion.ToString().ToLowerInvariant(),
    };
}

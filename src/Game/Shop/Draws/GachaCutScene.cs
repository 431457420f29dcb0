using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>
/// Unwraps parcels: each one breathes, unfolds, and lets a character out. A tap skips the animation, or leads on once it is over.
/// If there are several parcels, a button skips the units that the player had already.
/// </summary>
public sealed class GachaCutScene : ModalWindow
{
    private const float TotalBreathingTime = 1.5f, TimePerBreath = 0.6f, RiseHeight = 55, TrembleTime = 0.9f, FlashTime = 0.45f, MinCardTime = 0.3f;

    /// <summary>The rarity that a parcel seems to have while simpler paper covers its real paper.</summary>
    private const int DisguisePaperRarity = 3;

    /// <summary>The tints of the dark background, by the rarity that the parcel's paper shows.</summary>
    private static readonly Colour[] BackgroundTints =
    [
        Colour.White, new(0.72f, 0.86f, 0.8f), new(0.72f, 0.86f, 0.8f), new(0.68f, 0.8f, 1),
        new(0.86f, 0.86f, 0.96f), Colour.White, new(0.9f, 0.72f, 1),
    ];

    public Node? Dark, Parcel, Light, FarSides, NearSides, Words, Burst, Rays, Rain;
    public CharaController? Person, Totem;
    public SpeechBalloon? Balloon;
    public GachaGet? Card;

    private bool isTapped, isSkipped, isDisguised, isRainbow;
    private Vector3 personPosition, totemPosition;

    private enum ButtonId { Tap, Skip }

    public UnitGetInfo[] Units { get; set; } = [];

    protected override void OnOpening()
    {
        (personPosition, totemPosition) = (Person!.Node.LocalPosition, Totem!.Node.LocalPosition);
        BindButtons<ButtonId>(Node, HandleButton);
        Clear();
        StartRoutine(CoPlay());
    }

    protected override void OnBackKey() => isTapped = true;

    protected override void Update()
    {
        base.Update();
        if (!isRainbow || Rays?.Get<Image>() is not { } image) return;
        float Share(float turn) => 0.75f + (0.25f * MathF.Sin(((float)World.Time * 2) + turn));
        image.Tint = new Colour(Share(0), Share(2.1f), Share(4.2f), 0.42f);
    }

    private void HandleButton(ButtonId button)
    {
        isTapped = true;
        if (button == ButtonId.Skip) isSkipped = true;
        else SetCurrentPressSound(SoundId.None);
    }

    private IEnumerator<Wait?> CoPlay()
    {
        foreach (var (i, got) in Units.Index())
        {
            if (ShouldSkipCharacter(got) || ResourceManager.CharacterDatabase.GetUnitData(got.unit_id) is not { } unit) continue;
            ShowClosedParcel(unit, i);
            yield return StartRoutine(CoUnwrap(unit));
            yield return StartRoutine(CoShowDrawnCharacter(unit, got));
        }
        Close(1);
    }

    private void ShowClosedParcel(UnitInfo unit, int place)
    {
        Clear();
        // Half of the time, paper of rarity GR or better is hidden under simpler paper.
        (isDisguised, isRainbow) = (unit.Rarity >= UnitRarityId.GR && World.Random.Next(2) == 0, unit.Rarity >= UnitRarityId.PR);
        Node.SetPicture("Parcel", ParcelPaper.GetClosedParcelPictureName(unit, isDisguised ? DisguisePaperRarity : null));
        ParcelPaper.SetSidePictures(Node, unit);
        Node.SetText("Place", string.Create(CultureInfo.InvariantCulture, $"{place + 1} / {Units.Length}"));
        Node.ShowPart("Place", Units.Length > 1);
        Node.ShowPart("Skip", Units.Length > 1);
        if (isDisguised) Dark?.Get<Image>()?.Tint = BackgroundTints[DisguisePaperRarity];
        else ShowRarityEffects(unit);
        Parcel?.SetActive(true);
        Light!.Get<CanvasGroup>()!.Alpha = 0;
        isTapped = false;
        // The parcel's pictures are prepared first, so that the parcel needn't wait for those of the character.
        PreloadPictures(Node);
        PreloadPictures(Node, true);
        ModelController.Load(unit.UnitId);
    }

    /// <summary>Hides the parcel, the character and all that surrounds them, but not the background and its light.</summary>
    private void Clear()
    {
        foreach (var part in new[] { Parcel, FarSides, NearSides, Words, Burst, Rays, Rain, Person!.Node, Totem!.Node, Card!.Node })
            part?.SetActive(false);
        foreach (var part in (string[])["Place", "Skip"]) Node.ShowPart(part, false);
    }

    /// <summary>Tints the background by the character's rarity. Adds rays for GR and higher, and a rain of paper for the highest rarity.</summary>
    private void ShowRarityEffects(UnitInfo unit)
    {
        Dark?.Get<Image>()?.Tint = BackgroundTints[(int)unit.Rarity];
        Rays?.SetActive(unit.Rarity >= UnitRarityId.GR);
        Rays?.Get<Image>()?.Tint = new Colour(1, 0.88f, 0.54f, 0.3f);
        Rain?.SetActive(isRainbow);
    }

    private IEnumerator<Wait?> CoBreathe()
    {
        PlaySound(SoundId.SE_0220_GashaDemoOpen);
        yield return StartRoutine(CoTween(TotalBreathingTime, share =>
        {
            var breath = MathF.Sin(share * TotalBreathingTime / TimePerBreath * MathF.PI * 2);
            Parcel!.LocalScale = new Vector3(1 - 0.02f * breath, 1 + 0.05f * breath, 1);
            Light!.Get<CanvasGroup>()!.Alpha = 0.15f * share * (1 + breath);
        }));
    }

    /// <summary>Lets the parcel tremble and stand still, then tears off the simpler paper and shows the better one below.</summary>
    private IEnumerator<Wait?> CoTearOffPaper(UnitInfo unit)
    {
        yield return StartRoutine(CoTween(TrembleTime, share =>
        {
            Parcel!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, share > 0.8f ? 0 : MathF.Sin(share * 55) * 0.07f * share);
            Light!.Get<CanvasGroup>()!.Alpha = 0.15f * (1 - share);
        }));
        PlaySound(SoundId.SE_0230_GashaDemoCut);
        Node.SetPicture("Parcel", ParcelPaper.GetClosedParcelPictureName(unit));
        Burst?.SetActive(true);
        ShowRarityEffects(unit);
        yield return StartRoutine(CoTween(FlashTime, share =>
        {
            Parcel!.LocalScale = new Vector3(1 + 0.4f * (1 - share) * (1 - share));
            Light!.Get<CanvasGroup>()!.Alpha = 1 - 0.7f * share;
        }));
        yield return StartRoutine(CoBreathe());
        Burst?.SetActive(false);
    }

    private IEnumerator<Wait?> CoUnwrap(UnitInfo unit)
    {
        yield return StartRoutine(CoBreathe());
        if (isDisguised) yield return StartRoutine(CoTearOffPaper(unit));
        yield return StartRoutine(CoTween(0.3f, share =>
        {
            Parcel!.LocalScale = new Vector3(1 + 0.3f * share, 1 - 0.35f * share, 1);
            Parcel.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(share * 25) * 0.05f * (1 - share));
        }));
        PlaySound(SoundId.SE_0230_GashaDemoCut);
        Parcel!.SetActive(false);
        Burst?.SetActive(true);
        Person!.Show(unit.UnitId);
        Totem!.Show(unit.HasTotem ? unit.UnitId : 0);
        NearSides?.SetActive(true);
        yield return StartRoutine(CoTween(0.55f, PoseUnfoldingPaper));
        Person.SilhouetteColour = null;
        Person.PlayColorFlash(0.4f, Colour.White, 0.5f);
        Person.PlayMotion(ECharaMotion.Happy);
    }

    /// <summary>Poses the unfolding paper: its near sides open first, then the far ones, while the light grows and the character rises.</summary>
    private void PoseUnfoldingPaper(float share)
    {
        Light!.Get<CanvasGroup>()!.Alpha = Math.Max(0.3f, share);
        // The paper's near sides replace the closed parcel, so they start at its size.
        NearSides!.LocalScale = GetUnfoldedScale(share / 0.5f, 0.77f, 0.65f);
        // The paper's far sides and the totem are hidden until the paper's near sides are large enough to cover them.
        foreach (var part in new[] { FarSides, Totem!.Node }) part!.SetActive(share > 0.16f);
        FarSides!.LocalScale = GetUnfoldedScale((share - 0.16f) / 0.6f, 0.25f, 0.05f);
        Person!.Node.LocalPosition = personPosition - new Vector3(0, RiseHeight * MathF.Pow(1 - Math.Clamp((share - 0.36f) / 0.64f, 0, 1), 2), 0);
        // The character appears once the paper hides the feet.
        if (share > 0.36f && !Person.Node.IsActiveSelf)
        {
            Person.Node.SetActive(true);
            Person.SilhouetteColour = Colour.White;
        }
        var flight = Math.Clamp((share - 0.2f) / 0.8f, 0, 1);
        Totem.Node.LocalPosition = Vector3.Lerp(personPosition, totemPosition, flight) + new Vector3(0, 120 * MathF.Sin(flight * MathF.PI), 0);
    }

    private static Vector3 GetUnfoldedScale(float share, float width, float height)
    {
        share = Math.Clamp(share, 0, 1);
        // The paper opens a little too far, then springs back.
        var size = 1 + 2.2f * MathF.Pow(share - 1, 3) + 1.2f * MathF.Pow(share - 1, 2);
        return new Vector3(float.Lerp(width, 1, size), float.Lerp(height, 1, size), 1);
    }

    private IEnumerator<Wait?> CoShowDrawnCharacter(UnitInfo unit, UnitGetInfo got)
    {
        isTapped = false;
        Words?.SetActive(true);
        Node.SetText("Greeting", AppText.Common(got.is_first_time ? "GachaMeetNew" : "GachaMeetAgain"));
        var line = ResourceManager.CharacterDatabase.Talks.GetCharacterBondsTalk(unit.UnitId, 0)?.Text ?? "";
        Balloon?.Open(line);
        DialogueBalloon.PlayVoiceFor(unit.UnitId, line);
        Card!.Node.SetActive(true);
        Card.Open(unit, got);
        while (!Card.IsDone)
        {
            Card.IsHurried |= isTapped;
            yield return null;
        }
        // Shows the finished card for a moment, even if the player keeps tapping. The skip button ends this sooner, unless the unit is new.
        for (float time = 0; time < MinCardTime && !ShouldSkipCharacter(got); time += World.DeltaTime) yield return null;
        isTapped = false;
        while (!isTapped && !ShouldSkipCharacter(got)) yield return null;
    }

    /// <summary>Whether to skip a unit: one that the player had already, after the skip button was pressed.</summary>
    private bool ShouldSkipCharacter(UnitGetInfo got) => isSkipped && !got.is_first_time;

    /// <summary>Animates a pose over some seconds. Once the player has tapped, it jumps to the end.</summary>
    private IEnumerator<Wait?> CoTween(float seconds, Action<float> pose)
    {
        for (float time = 0; time < seconds && !isTapped; time += World.DeltaTime)
        {
            pose(time / seconds);
            yield return null;
        }
        pose(1);
    }
}

using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a skill shows where it acts. Its template sets what it has; what is missing is left out.</summary>
public sealed class SkillEffects : EngineBehaviour
{
    /// <summary>Farther than from the middle of four to each of them, and nearer than to the next piece.</summary>
    private const float BetweenPieces = 80;

    /// <summary>Seen once when the skill sets in. It may last longer than the skill.</summary>
    public OneShotEffect? Opening;

    /// <summary>At every piece, or else once over all of them.</summary>
    public Template? SpaceEffect, AreaEffect;

    /// <summary>Over the middle of what each round reaches, besides what each piece has.</summary>
    public Template? RoundEffect;

    /// <summary>Over the screen; at somebody of the team; at the enemy.</summary>
    public Template? ScreenEffect, PlayerEffect, EnemyEffect;

    /// <summary>Played by pieces that the skill erases or changes, and by those for which it has something special.</summary>
    public Template? DeleteEffect, ChangeEffect, SpecialEffect, SpecialEffect2;

    /// <summary>Lies on what can be chosen and on places that are to be filled; without one the special effect does.</summary>
    public Template? MarkEffect;

    /// <summary>Over the board while one part of it is copied to another; without one the screen's effect does.</summary>
    public Template? CopyEffect;

    /// <summary>Lies over pieces that it covers until they are dealt anew.</summary>
    public Sprite? TextureEffect;

    /// <summary>Of the area effect, by the level of the skill.</summary>
    public Vector3[] AreaOffset = [Vector3.Zero];
    public float[] AreaScale = [1];
    public bool PlayGenericSounds = true;

    /// <summary>Seconds between the waves of a shape, between two rounds, and until marked pieces change or pop.</summary>
    public float ShapeOrderInterval = 0.05f, LockOnInterval = 0.1f, ClearLockInterval = 0.2f;

    private readonly Dictionary<Template, List<Node>> pools = [];

    internal int SkillLevel { get; set; } = 1;

    internal Template? Mark => MarkEffect ?? SpecialEffect;

    /// <summary>Effects that wait for their turn.</summary>
    internal int Waiting { get; private set; }

    internal bool IsScreenShowing => ScreenEffect is not null && pools.TryGetValue(ScreenEffect, out var pool) && pool[0].IsActive;

    /// <returns>Seconds until the last effect starts.</returns>
    internal float PlayOnPieces(List<PieceBase> pieces)
    {
        if (pieces.Count > 0) Play(RoundEffect, 0, HeartOf(pieces), null);
        return SpaceEffect is null ? PlayOnArea(pieces) : PlayOnSpaces(pieces);
    }

    /// <summary>Wave by wave.</summary>
    internal float PlayOnSpaces(List<PieceBase> pieces)
    {
        if (SpaceEffect is null || pieces.Count == 0) return 0;
        foreach (var piece in pieces) Play(SpaceEffect, ShapeOrderInterval * piece.ShapeOrder, PlaceOf(piece), SoundId.SE_0842_SkillHitMulti);
        return ShapeOrderInterval * pieces.Max(static p => p.ShapeOrder);
    }

    internal float PlayOnArea(List<PieceBase> pieces)
    {
        if (AreaEffect is null || pieces.Count == 0) return 0;
        Play(AreaEffect, ShapeOrderInterval, MiddleOf(pieces) + ByLevel(AreaOffset), SoundId.SE_0843_SkillHitSingle, ByLevel(AreaScale));
        return ShapeOrderInterval;
    }

    internal void PlayOnScreen() => Play(ScreenEffect, 0, Vector3.Zero, SoundId.SE_0843_SkillHitSingle);

    internal void PlayOnCopy() => Play(CopyEffect ?? ScreenEffect, 0, Vector3.Zero, SoundId.SE_0843_SkillHitSingle);

    internal void PlayOnPlayer(Vector3 place, float delay = 0) => Play(PlayerEffect, delay, place, null);

    /// <summary>Before or behind the enemy, as the place says.</summary>
    internal void PlayOnEnemy(Vector3 place, float delay = 0)
    {
        if (EnemyEffect is not null) StartRoutine(CoPlay(EnemyEffect, delay, place, null, 1, place.Z));
    }

    internal void Cover(PieceBase piece)
    {
        if (TextureEffect is not null)
            new Node("Cover", piece.Node) { LocalPosition = new Vector3(28, 30, 0), LocalAngles = new Vector3(0, 0, -45) }
                .Add(new PieceCover { Piece = piece, Texture = TextureEffect });
    }

    // One that still falls is reached where it will lie.
    private static Vector3 PlaceOf(PieceBase piece) => (piece.AssignedSpace?.Node ?? piece.Node).Position;

    private static Vector3 MiddleOf(List<PieceBase> pieces) =>
        pieces.Aggregate(Vector3.Zero, static (sum, piece) => sum + PlaceOf(piece)) / pieces.Count;

    // In the middle of a bent group lies somebody else.
    private static Vector3 HeartOf(List<PieceBase> pieces)
    {
        var middle = MiddleOf(pieces);
        var nearest = pieces.Select(PlaceOf).MinBy(place => Vector3.Distance(place, middle));
        return Vector3.Distance(nearest, middle) < BetweenPieces ? middle : nearest;
    }

    // A frame each, so that the battle doesn't stutter when they are first seen.
    protected override void Started() => StartRoutine(Prepare());

    private IEnumerator<Wait?> Prepare()
    {
        PreparePictures(Opening?.Node, true);
        foreach (var template in (Template?[])[SpaceEffect, AreaEffect, RoundEffect, ScreenEffect, PlayerEffect, EnemyEffect, DeleteEffect, ChangeEffect])
        {
            if (template is null) continue;
            yield return null;
            PreparePictures(Take(template), true);
        }
    }

    private T ByLevel<T>(T[] values) => values[Math.Clamp(SkillLevel - 1, 0, values.Length - 1)];

    private void Play(Template? template, float delay, Vector3 place, SoundId? sound, float scale = 1)
    {
        if (template is not null) StartRoutine(CoPlay(template, delay, place, sound, scale, null));
    }

    private IEnumerator<Wait?> CoPlay(Template template, float delay, Vector3 place, SoundId? sound, float scale, float? depth)
    {
        Waiting++;
        if (delay > 0) yield return Wait.Seconds(delay);
        var effect = Take(template);
        effect.Position = place with { Z = depth ?? effect.Position.Z };
        effect.LocalScale = new Vector3(scale, scale, 1);
        effect.GetOrAdd<OneShotEffect>().PlayEffect();
        if (sound is { } heard && PlayGenericSounds) PlaySound(heard);
        Waiting--;
    }

    private Node Take(Template template)
    {
        if (!pools.TryGetValue(template, out var pool)) pools[template] = pool = [];
        if (pool.Find(static e => !e.IsActive) is { } free) return free;
        pool.Add(template.Instantiate(Node));
        pool[^1].GetOrAdd<OneShotEffect>();
        return pool[^1];
    }
}

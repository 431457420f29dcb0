using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The effects of a skill. The skill's template sets those that the skill has.</summary>
public sealed class SkillVisualEffects : EngineBehaviour
{
    /// <summary>
    /// <see cref="GroupCentreEffect"/> plays in the middle of a group if a piece of the group lies nearer to the middle than this. Otherwise it plays
    /// on the piece that is nearest. The distance is for a board of full size.
    /// </summary>
    private const float NearCentreDistance = 80;

    /// <summary>The effect that plays once when the skill becomes active, except in mini-games. It may last longer than the skill.</summary>
    public OneShotEffect? Opening;

    /// <summary>Usually the first effect plays on each single piece; without it, the second plays once over the whole area.</summary>
    public Template? SpaceEffect, AreaEffect;

    /// <summary>The effect that plays once near the middle of a group of pieces, in addition to the effects on these pieces.</summary>
    public Template? GroupCentreEffect;

    /// <summary>The effects over the whole screen; on the leader, the partner or the clock; and on the enemy.</summary>
    public Template? ScreenEffect, PlayerEffect, EnemyEffect;

    /// <summary>
    /// Effects on single pieces: usually the first plays when the skill erases them, and the second when it changes them. The other two are for
    /// special cases.
    /// </summary>
    public Template? DeleteEffect, ChangeEffect, SpecialEffect, SpecialEffect2;

    /// <summary>The mark of pieces that can be chosen, and of spaces that are to be filled. By default <see cref="SpecialEffect"/>.</summary>
    public Template? MarkEffect;

    /// <summary>The effect that plays over the board while a part of it is copied. Without it, <see cref="ScreenEffect"/> is used.</summary>
    public Template? PieceCopyingEffect;

    /// <summary>The picture that lies over pieces that the skill covers.</summary>
    public Sprite? TextureEffect;

    /// <summary>The offset of <see cref="AreaEffect"/> from the middle of the pieces, for each level of the skill.</summary>
    public Vector3[] AreaOffset = [Vector3.Zero];
    public float[] AreaScale = [1];
    public bool PlayGenericSounds = true;

    /// <summary>
    /// The pauses of a skill, in seconds: between two waves of effects, between two rounds (for example, each round pops one area), and from the last
    /// wave until the pieces have popped or changed.
    /// </summary>
    public float ShapeOrderInterval = 0.05f, LockOnInterval = 0.1f, ClearLockInterval = 0.2f;

    private readonly Dictionary<Template, List<Node>> pools = [];

    internal int SkillLevel { get; set; } = 1;

    internal Template? MarkTemplate => MarkEffect ?? SpecialEffect;

    /// <summary>Number of effects whose delay hasn't passed yet.</summary>
    internal int DelayedEffectCount { get; private set; }

    internal bool IsScreenEffectPlaying => ScreenEffect is not null && pools.TryGetValue(ScreenEffect, out var pool) && pool[0].IsActive;

    /// <returns>Seconds until the last effect starts.</returns>
    internal float PlayOnGroup(List<PieceBase> pieces)
    {
        if (pieces.Count > 0) PlayEffectAt(GroupCentreEffect, 0, GetGroupEffectPosition(pieces), null);
        return SpaceEffect is null ? PlayOnArea(pieces) : PlayOnEachPiece(pieces);
    }

    /// <summary>Plays <see cref="SpaceEffect"/> on each piece, wave by wave. Returns the seconds until the last wave.</summary>
    internal float PlayOnEachPiece(List<PieceBase> pieces)
    {
        if (SpaceEffect is null || pieces.Count == 0) return 0;
        foreach (var piece in pieces)
        {
            PlayEffectAt(SpaceEffect, ShapeOrderInterval * piece.ShapeOrder, PositionOf(piece), SoundId.SE_0842_SkillHitMulti);
        }
        return ShapeOrderInterval * pieces.Max(static p => p.ShapeOrder);
    }

    internal float PlayOnArea(List<PieceBase> pieces)
    {
        if (AreaEffect is null || pieces.Count == 0) return 0;
        PlayEffectAt(AreaEffect, ShapeOrderInterval, MiddleOf(pieces) + ByLevel(AreaOffset), SoundId.SE_0843_SkillHitSingle, ByLevel(AreaScale));
        return ShapeOrderInterval;
    }

    internal void PlayOnScreen() => PlayEffectAt(ScreenEffect, 0, Vector3.Zero, SoundId.SE_0843_SkillHitSingle);

    internal void PlayDuringPieceCopying() => PlayEffectAt(PieceCopyingEffect ?? ScreenEffect, 0, Vector3.Zero, SoundId.SE_0843_SkillHitSingle);

    internal void PlayOnPlayer(Vector3 place, float delay = 0) => PlayEffectAt(PlayerEffect, delay, place, null);

    /// <summary>Plays the effect on the enemy. The Z of its place decides whether it appears in front of the enemy or behind.</summary>
    internal void PlayOnEnemy(Vector3 place, float delay = 0)
    {
        if (EnemyEffect is not null) StartRoutine(CoPlayEffectAt(EnemyEffect, delay, place, null, 1, place.Z));
    }

    internal void CoverPiece(PieceBase piece)
    {
        if (TextureEffect is not null)
            new Node("Cover", piece.Node) { LocalPosition = new Vector3(28, 30, -0.1f), LocalAngles = new Vector3(0, 0, -45) }
                .Add(new PieceCover { Piece = piece, CoverSprite = TextureEffect });
    }

    // Returns where an effect on a piece plays. For a piece that still falls, that is the space where it will lie.
    private static Vector3 PositionOf(PieceBase piece) => (piece.AssignedSpace?.Node ?? piece.Node).WorldPosition;

    private static Vector3 MiddleOf(List<PieceBase> pieces) =>
        pieces.Aggregate(Vector3.Zero, static (sum, piece) => sum + PositionOf(piece)) / pieces.Count;

    // Returns the middle of the pieces. If none of them is near it, returns the place of the nearest one.
    private static Vector3 GetGroupEffectPosition(List<PieceBase> pieces)
    {
        var middle = MiddleOf(pieces);
        var nearest = pieces.Select(PositionOf).MinBy(place => Vector3.Distance(place, middle));
        return Vector3.Distance(nearest, middle) < NearCentreDistance * pieces[0].PieceType.Stage.Board.Scale ? middle : nearest;
    }

    // Prepares one effect in each frame, so that the battle doesn't stutter when they are first shown.
    protected override void OnStarted() => StartRoutine(Prepare());

    private IEnumerator<Wait?> Prepare()
    {
        PreloadPictures(Opening?.Node, true);
        foreach (var template in (Template?[])[SpaceEffect, AreaEffect, GroupCentreEffect, ScreenEffect, PlayerEffect, EnemyEffect, DeleteEffect,
            ChangeEffect, SpecialEffect, SpecialEffect2, MarkEffect, PieceCopyingEffect])
        {
            if (template is null) continue;
            yield return null;
            PreloadPictures(GetPooled(template), true);
        }
    }

    private T ByLevel<T>(T[] values) => values[Math.Clamp(SkillLevel - 1, 0, values.Length - 1)];

    private void PlayEffectAt(Template? template, float delay, Vector3 place, SoundId? sound, float scale = 1)
    {
        if (template is not null) StartRoutine(CoPlayEffectAt(template, delay, place, sound, scale, null));
    }

    private IEnumerator<Wait?> CoPlayEffectAt(Template template, float delay, Vector3 place, SoundId? sound, float scale, float? depth)
    {
        DelayedEffectCount++;
        if (delay > 0) yield return Wait.Seconds(delay);
        var effect = GetPooled(template);
        effect.WorldPosition = place with { Z = depth ?? effect.WorldPosition.Z };
        effect.LocalScale = new Vector3(scale, scale, 1);
        effect.GetOrAdd<OneShotEffect>().PlayEffect();
        if (sound is { } heard && PlayGenericSounds) PlaySound(heard);
        DelayedEffectCount--;
    }

    private Node GetPooled(Template template)
    {
        if (!pools.TryGetValue(template, out var pool)) pools[template] = pool = [];
        if (pool.Find(static e => !e.IsActive) is { } free) return free;
        pool.Add(template.Instantiate(Node));
        pool[^1].GetOrAdd<OneShotEffect>();
        return pool[^1];
    }
}

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Emits particles, which are small pictures. It starts each time it becomes active. While active, it is alive as long as it still emits
/// particles or has some left. Emitters below it can keep it alive, too.
/// </summary>
public sealed class ParticleEmitter : Drawable
{
    private readonly List<Particle> particles = [];
    private float seconds, unemitted;
    private bool isEmitting;

    public Sprite? Sprite { get; set; }

    /// <summary>The number of particles that are emitted at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>The number of particles that are emitted each second.</summary>
    public float Rate { get; set; }

    /// <summary>How long particles are emitted at the <see cref="Rate"/>, in seconds. An emitter that loops ignores this.</summary>
    public float Duration { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>The shortest and longest life of a particle, in seconds.</summary>
    public Vector2 LifeRange { get; set; } = new(0.5f, 0.8f);

    /// <summary>The lowest and highest speed of a particle at its start, in units per second.</summary>
    public Vector2 SpeedRange { get; set; } = new(100, 200);

    /// <summary>The smallest and largest length of a particle's longer side at its start, in the units of the emitter's node.</summary>
    public Vector2 SizeRange { get; set; } = new(16, 24);

    /// <summary>The lowest and highest rotation speed of a particle, in degrees per second.</summary>
    public Vector2 SpinRange { get; set; }

    /// <summary>The angle around <see cref="Direction"/> within which particles fly off, in degrees.</summary>
    public float Spread { get; set; } = 360;

    public float Direction { get; set; } = 90;

    /// <summary>The greatest distance from the emitter's node at which particles start.</summary>
    public float Radius { get; set; }

    public Vector2 Gravity { get; set; }

    /// <summary>The fraction of its speed that a particle keeps each second if there is no <see cref="Gravity"/>.</summary>
    public float SpeedKeptPerSecond { get; set; } = 1;

    /// <summary>
    /// The tint is multiplied by this colour at the end of a particle's life, and changes evenly until then. If null, the tint stays the same.
    /// </summary>
    public Colour? EndTint { get; set; }

    /// <summary>The size at the end of a particle's life, relative to that at its start.</summary>
    public float EndScale { get; set; } = 1;

    /// <summary>Whether particles move on unchanged while the game's time is slowed or paused.</summary>
    public bool IgnoresTimeScale { get; set; }

    public bool IsPaused { get; set; }

    public bool IsAlive
    {
        get
        {
            if (!IsActive) return false;
            if (isEmitting || particles.Count > 0) return true;
            for (var i = 0; i < Node.Children.Count; i++)
                if (Node.Children[i].GetInChildren<ParticleEmitter>() is { IsAlive: true }) return true;
            return false;
        }
    }

    public void Play()
    {
        (seconds, unemitted, isEmitting) = (0, 0, true);
        for (var i = 0; i < Burst; i++) EmitParticle();
    }

    /// <summary>Stops this emitter and those below it. Particles that are there fly on unless they are cleared.</summary>
    public void Stop(bool clear)
    {
        foreach (var emitter in Node.GetAllInChildren<ParticleEmitter>(true))
        {
            emitter.isEmitting = false;
            if (clear) emitter.particles.Clear();
        }
    }

    protected override void OnEnabled()
    {
        particles.Clear();
        Play();
    }

    protected override void UpdateAnimation()
    {
        if (IsPaused) return;
        var delta = IgnoresTimeScale ? World.RawDeltaTime : World.DeltaTime;
        MoveParticles(delta);
        if (!isEmitting) return;
        seconds += delta;
        for (unemitted += delta * Rate; unemitted >= 1; unemitted--) EmitParticle();
        if (!IsLooping && seconds >= Duration) isEmitting = false;
    }

    protected internal override void Draw(DrawContext context)
    {
        if (Sprite is not { } sprite) return;
        var picture = sprite.GetPicture(context.Device);
        var shape = sprite.SizeInUnits / Math.Max(sprite.SizeInUnits.X, sprite.SizeInUnits.Y);
        foreach (var particle in particles)
        {
            var share = particle.Age / particle.Life;
            var tint = EndTint is { } end ? Colour.Lerp(Tint, Tint * end, share) : Tint;
            var size = particle.Size * float.Lerp(1, EndScale, share) * shape;
            var place = Matrix4x4.CreateRotationZ(particle.Angle * MathF.PI / 180)
                * Matrix4x4.CreateTranslation(new Vector3(particle.Position, 0)) * Node.WorldMatrix;
            context.Batcher.DrawPicture(picture, place, Rect.Around(default, size), context.ApplyAlpha(tint), Material);
        }
    }

    private void MoveParticles(float delta)
    {
        for (var i = particles.Count - 1; i >= 0; i--)
        {
            var particle = particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
            {
                particles.RemoveAt(i);
                continue;
            }
            particle.Velocity = (particle.Velocity + Gravity * delta) * MathF.Pow(SpeedKeptPerSecond, delta);
            particle.Position += particle.Velocity * delta;
            particle.Angle += particle.Spin * delta;
            particles[i] = particle;
        }
    }

    private void EmitParticle()
    {
        var (y, x) = MathF.SinCos((Direction + (NextRandom() - 0.5f) * Spread) * MathF.PI / 180);
        var way = new Vector2(x, y);
        particles.Add(new Particle
        {
            Position = way * Radius * NextRandom(),
            Velocity = way * NextRandom(SpeedRange),
            Life = NextRandom(LifeRange),
            Size = NextRandom(SizeRange),
            Angle = SpinRange == default ? 0 : NextRandom() * 360,
            Spin = NextRandom(SpinRange),
        });
    }

    private float NextRandom() => World.Random.NextSingle();

    private float NextRandom(Vector2 range) => float.Lerp(range.X, range.Y, NextRandom());

    private struct Particle
    {
        public Vector2 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
    }
}

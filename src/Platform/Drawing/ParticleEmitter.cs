using System.Numerics;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Throws small pictures. It starts at every activation; it is alive from then until it has stopped and the last picture is gone, its
/// children's included.
/// </summary>
public sealed class ParticleEmitter : Drawable
{
    private readonly List<Particle> particles = [];
    private float seconds, owed;
    private bool isEmitting;

    public Sprite? Sprite { get; set; }

    /// <summary>Thrown at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>Thrown each second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds of throwing; 0 only bursts.</summary>
    public float Duration { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>Least and most of each, drawn for every picture: seconds, units per second, units, degrees per second.</summary>
    public Vector2 Life { get; set; } = new(0.5f, 0.8f);

    public Vector2 Speed { get; set; } = new(100, 200);

    public Vector2 Size { get; set; } = new(16, 24);

    public Vector2 Spin { get; set; }

    /// <summary>Thrown within this angle around Direction, in degrees.</summary>
    public float Spread { get; set; } = 360;

    public float Direction { get; set; } = 90;

    /// <summary>How far from the middle they start.</summary>
    public float Radius { get; set; }

    public Vector2 Gravity { get; set; }

    /// <summary>Share of the speed that is left after a second.</summary>
    public float Drag { get; set; } = 1;

    /// <summary>The tint at the end of a life.</summary>
    public Colour? EndTint { get; set; }

    /// <summary>The size at the end, as a share.</summary>
    public float EndSize { get; set; } = 1;

    /// <summary>Goes on while the game's time stands.</summary>
    public bool IsUnscaled { get; set; }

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
        (seconds, owed, isEmitting) = (0, 0, true);
        for (var i = 0; i < Burst; i++) Throw();
    }

    /// <summary>Stops throwing, also the children; what flies goes on unless it is cleared.</summary>
    public void Stop(bool clear)
    {
        foreach (var emitter in Node.GetAllInChildren<ParticleEmitter>(true))
        {
            emitter.isEmitting = false;
            if (clear) emitter.particles.Clear();
        }
    }

    protected override void Enabled()
    {
        particles.Clear();
        Play();
    }

    protected override void Animate()
    {
        if (IsPaused) return;
        var delta = IsUnscaled ? World.RawDeltaTime : World.DeltaTime;
        Move(delta);
        if (!isEmitting) return;
        seconds += delta;
        for (owed += delta * Rate; owed >= 1; owed--) Throw();
        if (!IsLooping && seconds >= Duration) isEmitting = false;
    }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite) return;
        var picture = sprite.GetPicture(painter.Device);
        var shape = sprite.Size / Math.Max(sprite.Size.X, sprite.Size.Y);
        foreach (var particle in particles)
        {
            var share = particle.Age / particle.Life;
            var tint = EndTint is { } end ? Colour.Mix(Tint, Tint * end, share) : Tint;
            var size = particle.Size * float.Lerp(1, EndSize, share) * shape;
            var place = Matrix4x4.CreateRotationZ(particle.Angle * MathF.PI / 180)
                * Matrix4x4.CreateTranslation(new Vector3(particle.Position, 0)) * Node.WorldMatrix;
            painter.Batcher.Draw(picture, place, Rect.Around(default, size), painter.Fade(tint), Material);
        }
    }

    private void Move(float delta)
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
            particle.Velocity = (particle.Velocity + Gravity * delta) * MathF.Pow(Drag, delta);
            particle.Position += particle.Velocity * delta;
            particle.Angle += particle.Spin * delta;
            particles[i] = particle;
        }
    }

    private void Throw()
    {
        var (y, x) = MathF.SinCos((Direction + (Next() - 0.5f) * Spread) * MathF.PI / 180);
        var way = new Vector2(x, y);
        particles.Add(new Particle
        {
            Position = way * Radius * Next(),
            Velocity = way * Between(Speed),
            Life = Between(Life),
            Size = Between(Size),
            Angle = Spin == default ? 0 : Next() * 360,
            Spin = Between(Spin),
        });
    }

    private float Next() => World.Random.NextSingle();

    private float Between(Vector2 range) => float.Lerp(range.X, range.Y, Next());

    private struct Particle
    {
        public Vector2 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
    }
}

using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Emits particles: small sprites that move, rotate and change colour until their lifetime ends. A cycle lasts
/// <see cref="Duration"/>; its particles can live longer.
/// </summary>
public sealed partial class ParticleEmitter : Renderer, IMover
{
    /// <summary>Seconds of one cycle.</summary>
    public float Duration = 1;

    public bool Loops;

    /// <summary>Starts whenever the component is enabled.</summary>
    public bool StartsByItself = true;

    /// <summary>False stops new particles while the time continues.</summary>
    public bool Emits = true;

    /// <summary>Particles per second.</summary>
    public float Rate;

    public Burst[] Bursts = [];

    /// <summary>Maximum number of particles at a time.</summary>
    public int MostParticles = 500;

    public EmitterShape Shape;

    /// <summary>The width of a circle is its diameter.</summary>
    public Vector2 ShapeSize = Vector2.One;

    /// <summary>In degrees, counter-clockwise from the right.</summary>
    public float Direction = 90;

    /// <summary>Greatest deviation from the direction to either side, in degrees.</summary>
    public float Opening = 180;

    /// <summary>Lifetime in seconds.</summary>
    public Spread Life = 1;

    /// <summary>Initial speed in units per second.</summary>
    public Spread Speed = 1;

    public float SpeedFactor = 1;

    /// <summary>Downward acceleration in units per second squared.</summary>
    public float Gravity;

    /// <summary>Factor on the sprite's original size.</summary>
    public Spread Size = 1;

    /// <summary>Factor over the lifetime, from 0 to 1. Null for a constant size.</summary>
    public Curve? SizeOverLife;

    /// <summary>Initial angle in degrees.</summary>
    public Spread Angle;

    /// <summary>Degrees per second.</summary>
    public Spread Spin;

    /// <summary>Colour over the lifetime, from 0 to 1.</summary>
    public ColourRow ColourOverLife = new();

    /// <summary>Each particle starts with a random one.</summary>
    public Sprite?[] Sprites = [];

    /// <summary>Speed at which particles step through the sprites; 0 to keep the first one.</summary>
    public float SpritesPerSecond;

    /// <summary>Leaves particles behind when the emitter moves.</summary>
    public bool IsInWorld = true;

    public EmitterEnd End;

    private readonly RandomSource m_Chance = new();
    private Particle[] m_Particles = [];
    private float m_Time;
    private float m_Owed;
    private bool m_IsSending;

    /// <summary>Raised when the last particle has ended.</summary>
    public event Action<ParticleEmitter>? Ended;

    public int Count { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>True while it emits or has visible particles, even when paused.</summary>
    public bool IsRunning { get; private set; }

    public bool IsPlaying => IsRunning && !IsPaused;

    /// <summary>Returns the position of a particle in world space.</summary>
    public Vector3 PlaceOf(int particle)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)particle, (uint)Count);
        return Vector3.Transform(new Vector3(m_Particles[particle].Place, 0), FromParticles);
    }

    /// <summary>Starts, or continues after a pause.</summary>
    /// <param name="withBelow">Includes emitters on descendants. The same applies to the methods below.</param>
    public void Play(bool withBelow = true) => Each(withBelow, static emitter =>
    {
        if (!emitter.IsPaused && !emitter.m_IsSending)
            emitter.Begin();
        emitter.IsPaused = false;
    });

    public void Pause(bool withBelow = true) => Each(withBelow, static emitter => emitter.IsPaused = emitter.IsRunning);

    /// <summary>Stops emitting; existing particles live on.</summary>
    public void Stop(bool withBelow = true) => Each(withBelow, static emitter =>
    {
        emitter.m_IsSending = false;
        emitter.IsPaused = false;
    });

    /// <summary>Removes all particles.</summary>
    public void Clear(bool withBelow = true) => Each(withBelow, static emitter => emitter.Count = 0);

    public void Restart(bool withBelow = true) => Each(withBelow, static emitter =>
    {
        emitter.Count = 0;
        emitter.IsPaused = false;
        emitter.Begin();
    });

    /// <summary>Emits particles at once, even when it is not playing.</summary>
    public void Emit(int count, bool withBelow = true) => Each(withBelow, emitter => emitter.SendOut(count));

    void IMover.Advance()
    {
        if (!IsPlaying)
            return;
        var elapsed = (float)SceneObject.Host.Clock.FrameTime;
        Move(elapsed);
        if (m_IsSending)
            Send(elapsed);
        if (!m_IsSending && Count == 0)
            Finish();
    }

    private protected override void Switched()
    {
        base.Switched();
        if (IsOn)
        {
            SceneObject.Host.Movers.Add(this);
            if (StartsByItself)
                Begin();
            return;
        }
        SceneObject.Host.Movers.Remove(this);
        m_IsSending = IsRunning = IsPaused = false;
        Count = 0;
    }

    private void Each(bool withBelow, Action<ParticleEmitter> action)
    {
        if (!CanUse())
            return;
        if (!withBelow)
            action(this);
        else
            SceneObject.FindAllBelow<ParticleEmitter>(withInactive: true).ForEach(action);
    }

    private void Begin()
    {
        m_Time = 0;
        m_Owed = 0;
        m_IsSending = IsRunning = true;
    }

    private void Finish()
    {
        IsRunning = false;
        Guard.Raise(Ended, listener => listener(this));
        if (IsRunning)
            return;
        if (End == EmitterEnd.SwitchOff)
            SceneObject.IsActive = false;
        else if (End == EmitterEnd.Destroy)
            SceneObject.Destroy();
    }

    private void Move(float elapsed)
    {
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref m_Particles[i];
            particle.Age += elapsed;
            if (particle.Age >= particle.Life)
            {
                // Keeps the order of the others, which is their drawing order.
                Array.Copy(m_Particles, i + 1, m_Particles, i, --Count - i);
                i--;
                continue;
            }
            var fall = new Vector2(0, -Gravity * elapsed);
            particle.Place += (particle.Speed + fall / 2) * elapsed;
            particle.Speed += fall;
            particle.Angle += particle.Spin * elapsed;
        }
    }

    private void Send(float elapsed)
    {
        do
        {
            var step = Math.Min(elapsed, Duration - m_Time);
            SendWithin(m_Time, m_Time + step);
            m_Time += step;
            elapsed -= step;
            if (m_Time < Duration)
                return;
            m_Time = 0;
            m_IsSending = Loops && Duration > 0;
        }
        while (m_IsSending && elapsed > 0);
    }

    private void SendWithin(float from, float to)
    {
        m_Owed += Rate * (to - from);
        // Tolerance for rounding errors in sums of frame lengths.
        var count = (int)(m_Owed + 0.001f);
        m_Owed -= count;
        foreach (var burst in Bursts)
        {
            // Includes the end of the cycle; otherwise a cycle of length 0 would emit nothing.
            if (burst.Time >= from && (burst.Time < to || burst.Time == to && to >= Duration))
                count += burst.Count;
        }
        if (Emits)
            SendOut(count);
    }

    private void SendOut(int count)
    {
        IsRunning |= count > 0;
        if (m_Particles.Length == 0)
            m_Chance.Seed(EntryNumber);
        count = Math.Min(count, MostParticles - Count);
        if (Count + count > m_Particles.Length)
            Array.Resize(ref m_Particles, Math.Max(Count + count, m_Particles.Length * 2));
        for (; count > 0; count--)
            m_Particles[Count++] = Make();
    }

    private Particle Make()
    {
        var place = PlaceInShape();
        var direction = Shape == EmitterShape.Circle && place != Vector2.Zero
            ? float.RadiansToDegrees(MathF.Atan2(place.Y, place.X))
            : m_Chance.Range(Direction - Opening, Direction + Opening);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(direction));
        var speed = new Vector2(cos, sin) * Speed.Draw(m_Chance) * SpeedFactor;
        var size = Size.Draw(m_Chance);
        if (IsInWorld)
        {
            place = Flat(Transform.ToWorld(new Vector3(place, 0)));
            speed = Flat(Transform.VectorToWorld(new Vector3(speed, 0)));
            size *= Transform.Scale.Y;
        }
        return new Particle
        {
            Place = place,
            Speed = speed,
            Life = Math.Max(Life.Draw(m_Chance), 0.001f),
            Size = size,
            Angle = Angle.Draw(m_Chance),
            Spin = Spin.Draw(m_Chance),
            Picture = m_Chance.Range(0, Sprites.Length),
        };
    }

    private Vector2 PlaceInShape()
    {
        float Across(float size) => m_Chance.Range(-size / 2, size / 2);
        switch (Shape)
        {
            case EmitterShape.Circle:
                var (sin, cos) = MathF.SinCos(m_Chance.Range(0, MathF.Tau));
                return new Vector2(cos, sin) * MathF.Sqrt(m_Chance.Value) * ShapeSize.X / 2;
            case EmitterShape.Box:
                return new Vector2(Across(ShapeSize.X), Across(ShapeSize.Y));
            case EmitterShape.Line:
                return new Vector2(Across(ShapeSize.X), 0);
            default:
                return Vector2.Zero;
        }
    }

    private static Vector2 Flat(Vector3 vector) => new(vector.X, vector.Y);
}

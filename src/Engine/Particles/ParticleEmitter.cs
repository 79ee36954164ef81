using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Sends out small pictures that fly, turn, change their colour and end. One round lasts <see cref="Duration"/>; what
/// it has sent out lives on after it.
/// </summary>
public sealed partial class ParticleEmitter : Renderer, IMover
{
    /// <summary>Seconds in which it sends out.</summary>
    public float Duration = 1;

    public bool Loops;

    /// <summary>Whenever it is switched on.</summary>
    public bool StartsByItself = true;

    /// <summary>Time goes on without it, but nothing new comes.</summary>
    public bool Emits = true;

    /// <summary>Particles a second.</summary>
    public float Rate;

    public Burst[] Bursts = [];

    /// <summary>Others are not sent out.</summary>
    public int MostParticles = 500;

    public EmitterShape Shape;

    /// <summary>The width of a circle is its diameter.</summary>
    public Vector2 ShapeSize = Vector2.One;

    /// <summary>Degrees to the left of "right", on which they leave.</summary>
    public float Direction = 90;

    /// <summary>Degrees by which they may miss the direction to either side.</summary>
    public float Opening = 180;

    /// <summary>Seconds.</summary>
    public Spread Life = 1;

    /// <summary>Units a second at the start.</summary>
    public Spread Speed = 1;

    public float SpeedFactor = 1;

    /// <summary>Units a second, by which they fall faster every second.</summary>
    public float Gravity;

    /// <summary>1 shows the sprite as it was drawn.</summary>
    public Spread Size = 1;

    /// <summary>By the share of the life that is over; none: they keep their size.</summary>
    public Curve? SizeOverLife;

    /// <summary>Degrees at the start.</summary>
    public Spread Angle;

    /// <summary>Degrees a second.</summary>
    public Spread Spin;

    /// <summary>By the share of the life that is over.</summary>
    public ColourRow ColourOverLife = new();

    /// <summary>Each particle begins with any of them.</summary>
    public Sprite?[] Sprites = [];

    /// <summary>How fast each particle goes through the sprites; 0: it keeps its own.</summary>
    public float SpritesPerSecond;

    /// <summary>They stay behind when the emitter moves.</summary>
    public bool IsInWorld = true;

    public EmitterEnd End;

    private readonly RandomSource m_Chance = new();
    private Particle[] m_Particles = [];
    private float m_Time;
    private float m_Owed;
    private bool m_IsSending;

    /// <summary>The last particle of a play is gone.</summary>
    public event Action<ParticleEmitter>? Ended;

    public int Count { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>It still sends out, or something of it can still be seen. Also while it is paused.</summary>
    public bool IsRunning { get; private set; }

    public bool IsPlaying => IsRunning && !IsPaused;

    /// <summary>Where each of them is in the world.</summary>
    public Vector3 PlaceOf(int particle)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)particle, (uint)Count);
        return Vector3.Transform(new Vector3(m_Particles[particle].Place, 0), FromParticles);
    }

    /// <summary>Begins, or goes on after a pause.</summary>
    /// <param name="withBelow">The emitters below too; so with all that follow.</param>
    public void Play(bool withBelow = true) => Each(withBelow, static emitter =>
    {
        if (!emitter.IsPaused && !emitter.m_IsSending)
            emitter.Begin();
        emitter.IsPaused = false;
    });

    public void Pause(bool withBelow = true) => Each(withBelow, static emitter => emitter.IsPaused = emitter.IsRunning);

    /// <summary>Sends out no more; those that are on their way finish.</summary>
    public void Stop(bool withBelow = true) => Each(withBelow, static emitter =>
    {
        emitter.m_IsSending = false;
        emitter.IsPaused = false;
    });

    /// <summary>Takes away all that are on their way.</summary>
    public void Clear(bool withBelow = true) => Each(withBelow, static emitter => emitter.Count = 0);

    public void Restart(bool withBelow = true) => Each(withBelow, static emitter =>
    {
        emitter.Count = 0;
        emitter.IsPaused = false;
        emitter.Begin();
    });

    /// <summary>Sends some out at once, playing or not.</summary>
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
                // Those that follow keep their order: it is the order of drawing.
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
        // Frames that should add up to a whole one often miss it by a hair.
        var count = (int)(m_Owed + 0.001f);
        m_Owed -= count;
        foreach (var burst in Bursts)
        {
            // The end of a round belongs to it, or a round without length would send out nothing.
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

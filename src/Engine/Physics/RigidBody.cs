using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Lets its object fall, be pushed and bump into colliders, with all colliders on it and below. The object can still be
/// placed by code at any time. Colliders without a body stand still for the simulation.
/// </summary>
public sealed class RigidBody : Component
{
    [Authored] private bool m_IsSimulated = true;

    public BodyKind Kind;

    public float Mass = 1;

    /// <summary>Multiplied into <see cref="Physics.Gravity"/>; 0 floats.</summary>
    public float GravityFactor = 1;

    /// <summary>The share of its speed that it loses in a second, about.</summary>
    public float Drag;

    /// <summary>The same for its turning.</summary>
    public float AngularDrag = 0.05f;

    public bool FreezesX;
    public bool FreezesY;
    public bool FreezesRotation;

    /// <summary>
    /// Nothing passes through a wall, however fast it is. With this it does not pass through other dynamic bodies
    /// either, which takes longer.
    /// </summary>
    public bool IsFast;

    /// <summary>Units of the world in a second; 100 at most.</summary>
    public Vector2 Velocity;

    /// <summary>Degrees in a second, against the clock.</summary>
    public float AngularVelocity;

    private float m_Rotation;
    private float m_KnownAngle;

    /// <summary>Otherwise it rests, and its colliders are there for taps and queries alone.</summary>
    public bool IsSimulated
    {
        get => m_IsSimulated;
        set
        {
            m_IsSimulated = value;
            if (IsOn)
                SceneObject.Host.Physics.ForgetOwners();
        }
    }

    /// <summary>
    /// Degrees against the clock, whole turns included: it never jumps from 360 to 0. Setting it turns the object.
    /// </summary>
    public float Rotation
    {
        get => m_Rotation + MathF.IEEERemainder(Transform.FlatAngle - m_KnownAngle, 360);
        set
        {
            Transform.Angles = Transform.Angles with { Z = value };
            (m_Rotation, m_KnownAngle) = (value, Transform.FlatAngle);
        }
    }

    /// <summary>False when it has come to rest; whatever touches it wakes it.</summary>
    public bool IsAwake { get; internal set; } = true;

    internal SimulatedBody? Simulated { get; set; }

    /// <summary>Since the last step.</summary>
    internal Vector2 Force { get; set; }

    /// <summary>What code has asked for since the last step.</summary>
    internal bool? WantsAwake { get; set; }

    internal bool TakesPart => IsOn && m_IsSimulated;

    /// <summary>Pushes it during the next step.</summary>
    public void AddForce(Vector2 force)
    {
        Force += force;
        Wake();
    }

    /// <summary>Changes its speed at once, the less the heavier it is.</summary>
    public void AddImpulse(Vector2 impulse)
    {
        Velocity += impulse / Mass;
        Wake();
    }

    /// <summary>It stops and stays where it is until something wakes it.</summary>
    public void Sleep()
    {
        (Velocity, AngularVelocity, Force) = (Vector2.Zero, 0, Vector2.Zero);
        (IsAwake, WantsAwake) = (false, false);
    }

    public void Wake() => (IsAwake, WantsAwake) = (true, true);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Physics.Add(this);
        else
            SceneObject.Host.Physics.Remove(this);
    }
}

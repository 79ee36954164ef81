using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Makes its object fall, be pushed and collide, together with all colliders on it and below. Code can still move the
/// object at any time. Colliders without a body are static.
/// </summary>
public sealed class RigidBody : Component
{
    [Authored] private bool m_IsSimulated = true;

    public BodyKind Kind;

    public float Mass = 1;

    /// <summary>Multiplied with <see cref="Physics.Gravity"/>; 0 for none.</summary>
    public float GravityFactor = 1;

    /// <summary>Approximate fraction of its speed that it loses per second.</summary>
    public float Drag;

    /// <summary>Approximate fraction of its angular velocity that it loses per second.</summary>
    public float AngularDrag = 0.05f;

    public bool FreezesX;
    public bool FreezesY;
    public bool FreezesRotation;

    /// <summary>
    /// Prevents the body from passing through other dynamic bodies at high speed, which costs time. Static colliders
    /// always stop it.
    /// </summary>
    public bool IsFast;

    /// <summary>In units per second; at most 100.</summary>
    public Vector2 Velocity;

    /// <summary>In degrees per second, counter-clockwise.</summary>
    public float AngularVelocity;

    private float m_Rotation;
    private float m_KnownAngle;

    /// <summary>False lets the body rest; its colliders then only serve pointer events and queries.</summary>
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
    /// In degrees, counter-clockwise. Counts full turns, so that it does not jump from 360 to 0. Setting it rotates the
    /// object.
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

    /// <summary>False when the body is at rest. Any contact wakes it.</summary>
    public bool IsAwake { get; internal set; } = true;

    internal SimulatedBody? Simulated { get; set; }

    /// <summary>Sum of the forces since the last step.</summary>
    internal Vector2 Force { get; set; }

    /// <summary>Set by code since the last step; null for no change.</summary>
    internal bool? WantsAwake { get; set; }

    internal bool TakesPart => IsOn && m_IsSimulated;

    /// <summary>Applies a force during the next step.</summary>
    public void AddForce(Vector2 force)
    {
        Force += force;
        Wake();
    }

    /// <summary>Changes the velocity at once, by the impulse divided by the mass.</summary>
    public void AddImpulse(Vector2 impulse)
    {
        Velocity += impulse / Mass;
        Wake();
    }

    /// <summary>Stops the body until something wakes it.</summary>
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

namespace Marrowick.Engine;

/// <remarks>
/// Colliders that touch are reported after the physics step in which they begin or cease to. One of the two needs a
/// <see cref="RigidBody"/>. Both objects are told, and the objects of their bodies.
/// </remarks>
public abstract partial class Component
{
    /// <summary>One of the two is a trigger: nothing bumps.</summary>
    protected internal virtual void TriggerEntered(Collider other) { }

    /// <summary>Also when the other one was switched off or destroyed.</summary>
    protected internal virtual void TriggerLeft(Collider other) { }

    protected internal virtual void CollisionEntered(Collision collision) { }

    /// <summary>In every later step, as long as they touch.</summary>
    protected internal virtual void CollisionStayed(Collision collision) { }

    /// <summary>Also when the other one was switched off or destroyed.</summary>
    protected internal virtual void CollisionLeft(Collision collision) { }
}

namespace Marrowick.Engine;

/// <remarks>
/// Contacts are reported after the physics step in which they begin or end. One of the two colliders needs a
/// <see cref="RigidBody"/>. Both objects are told, and so are the objects of their bodies.
/// </remarks>
public abstract partial class Component
{
    /// <summary>Called when one of the two colliders is a trigger, so that they pass through each other.</summary>
    protected internal virtual void TriggerEntered(Collider other) { }

    /// <summary>Called also when the other collider was disabled or destroyed.</summary>
    protected internal virtual void TriggerLeft(Collider other) { }

    protected internal virtual void CollisionEntered(Collision collision) { }

    /// <summary>Called in each later physics step while they touch.</summary>
    protected internal virtual void CollisionStayed(Collision collision) { }

    /// <summary>Called also when the other collider was disabled or destroyed.</summary>
    protected internal virtual void CollisionLeft(Collision collision) { }
}

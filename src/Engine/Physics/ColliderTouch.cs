/*
 * Tracks one touching pair and reports it to the components on both sides. ColliderTouches keeps
 * Count, Contact and FoundIn up to date and then calls Tell, which picks the begin, stay or end
 * hooks from IsTold and Count. Each report goes out twice with mirrored velocity, and reaches the
 * collider's own object and, if that is another one, the object of its rigid body.
 */
using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Marrowick.Engine;

/// <summary>A contact between two colliders. It exists until both objects have been told of its end.</summary>
internal sealed class ColliderTouch(SimulatedCollider one, SimulatedCollider other)
{
    /// <summary>
    /// Read once when the touch begins, so a later change of IsTrigger does not mix trigger and
    /// collision hooks within one touch.
    /// </summary>
    private readonly bool m_IsTrigger = one.Collider.IsTrigger || other.Collider.IsTrigger;

    public SimulatedCollider One => one;

    public SimulatedCollider Other => other;

    /// <summary>Number of touching pairs of shapes.</summary>
    public int Count { get; set; }

    /// <summary>Velocity of the second relative to the first.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Any contact between their shapes.</summary>
    public Contact? Contact { get; set; }

    /// <summary>
    /// Last step in which a trigger search has found it; 0 for contacts reported by the physics library.
    /// </summary>
    public int FoundIn { get; set; }

    private bool IsTold { get; set; }

    public void Tell()
    {
        if (!IsTold)
        {
            Tell(static (c, other) => c.TriggerEntered(other), static (c, collision) => c.CollisionEntered(collision));
        }
        else if (Count > 0 && !m_IsTrigger)
        {
            Velocity = VelocityBetween(one, other);
            Tell(null, static (c, collision) => c.CollisionStayed(collision), forStays: true);
        }
        IsTold = true;
        // Not an else: a touch that began and ended since the last call has a Count of 0 at its
        // first report, and is told as entered and left at once.
        if (Count == 0)
            Tell(static (c, other) => c.TriggerLeft(other), static (c, collision) => c.CollisionLeft(collision));
    }

    /// <summary>
    /// With one moving at (3, 0) and other at (1, 0) this gives (-2, 0); other is then told the
    /// negated (2, 0).
    /// </summary>
    public static Vector2 VelocityBetween(SimulatedCollider one, SimulatedCollider other) =>
        (other.Body.Body.LinearVelocity - one.Body.Body.LinearVelocity).FromPhysics();

    private void Tell(
        Action<Component, Collider>? ofTrigger, Action<Component, Collision> ofCollision, bool forStays = false)
    {
        Tell(one, other, Velocity);
        Tell(other, one, -Velocity);

        void Tell(SimulatedCollider told, SimulatedCollider met, Vector2 velocity)
        {
            var owner = told.Collider.SceneObject;
            TellObject(owner, told, met, velocity);
            if (told.Body.Rigid is { } rigid && !ReferenceEquals(rigid.SceneObject, owner))
                TellObject(rigid.SceneObject, told, met, velocity);
        }

        void TellObject(SceneObject owner, SimulatedCollider told, SimulatedCollider met, Vector2 velocity)
        {
            if (!Hears(owner, forStays))
                return;
            var collision = new Collision(told.Collider, met.Collider, m_IsTrigger ? [] : Points(), velocity);
            // Loops over a copy, since a hook may add or remove components. IsOn is checked at
            // each turn because an earlier hook may have switched a component off.
            foreach (var component in owner.ComponentList.ToArray())
            {
                if (!component.IsOn)
                    continue;
                // ofTrigger is null only for stays, which are not sent for triggers.
                if (m_IsTrigger)
                    Guard.Run((component, collision.Other, ofTrigger), static t => t.ofTrigger!(t.component, t.Other));
                else
                    Guard.Run((component, collision, ofCollision), static t => t.ofCollision(t.component, t.collision));
            }
        }
    }

    private Vector2[] Points()
    {
        if (Contact is null || Count == 0)
            return [];
        // The library hands out room for two points; with a PointCount of 1 only the first is
        // valid.
        Contact.GetWorldManifold(out _, out var points);
        return Contact.Manifold.PointCount == 1
            ? [points[0].FromPhysics()]
            : [points[0].FromPhysics(), points[1].FromPhysics()];
    }

    private static bool Hears(SceneObject owner, bool stays)
    {
        foreach (var component in owner.ComponentList)
        {
            if (component.IsOn && (stays ? component.Hooks.HasStays : component.Hooks.HasTouches))
                return true;
        }
        return false;
    }
}

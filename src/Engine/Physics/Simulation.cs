/*
 * Keeps a physics World in line with the scene's lists of colliders, bodies and joints, which
 * belong to the caller and are read again in each step. Step removes counterparts that no longer
 * apply (Leave), creates missing ones (Enter), and lets them all take over changed values
 * (Follow). After the library's step it searches for trigger overlaps, reports the movement to the
 * scene, and lets m_Touches tell of the contacts. ForgetOwners has to be called when the hierarchy
 * changes, or colliders stay on their former bodies.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using PhysicsShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;

namespace Marrowick.Engine;

/// <summary>
/// Runs the physics library. Before each step, changes of the scene are applied to the simulation, and afterwards the
/// results to the scene. Hooks are called at the end, so they can change anything.
/// </summary>
internal sealed class Simulation
{
    /// <summary>In world units. Smaller distances count as overlaps.</summary>
    private const float LeastDistance = 1e-6f;

    private readonly List<Collider> m_Colliders;
    private readonly List<RigidBody> m_Bodies;
    private readonly List<Joint> m_Joints;

    private readonly World m_World = new();
    /// <summary>
    /// A static body at the origin for joints without a connected body. It is not in m_KnownBodies,
    /// so it is neither followed nor reported.
    /// </summary>
    private readonly SimulatedBody m_Ground;
    private readonly ColliderTouches m_Touches = new();
    /// <summary>
    /// One delegate for all queries, instead of a new one for each fixture.
    /// </summary>
    private readonly QueryReportFixtureDelegate m_Meet;

    /// <summary>Corners of each shape near a trigger, cached because the library would copy them each time.</summary>
    private readonly ConditionalWeakTable<PhysicsShape, StrongBox<DistanceProxy>> m_Corners = [];

    // Colliders, bodies and joints that have been added to the library.
    private readonly List<SimulatedCollider> m_KnownColliders = [];
    private readonly List<SimulatedBody> m_KnownBodies = [];
    private readonly List<SimulatedJoint> m_KnownJoints = [];

    /// <summary>
    /// While true, Leave need not search the parents of each known collider again.
    /// </summary>
    private bool m_OwnersAreKnown;
    private int m_Step;
    private int m_LastNumber;
    /// <summary>
    /// The fixture whose surroundings FindTriggers searches; the library passes only the other one
    /// to Meet.
    /// </summary>
    private Fixture? m_Searching;

    public Simulation(List<Collider> colliders, List<RigidBody> bodies, List<Joint> joints)
    {
        (m_Colliders, m_Bodies, m_Joints) = (colliders, bodies, joints);
        m_Ground = new SimulatedBody(m_World, null, null);
        m_Meet = Meet;
        m_World.ContactManager.BeginContact += contact =>
        {
            m_Touches.Begin(contact);
            return true;
        };
        m_World.ContactManager.EndContact += m_Touches.End;
    }

    /// <summary>Called when colliders may belong to another body than before.</summary>
    public void ForgetOwners() => m_OwnersAreKnown = false;

    public void Step(float seconds, Vector2 gravity)
    {
        m_Step++;
        m_World.Gravity = gravity.ToPhysics();
        Leave();
        Enter();
        // Colliders come before bodies: new fixtures ask for a new distribution of the mass, which
        // the Follow of the body then carries out.
        foreach (var collider in m_KnownColliders)
            collider.Follow();
        foreach (var body in m_KnownBodies)
            body.Follow(gravity);
        foreach (var joint in m_KnownJoints)
            joint.Follow();

        m_World.Step(seconds);
        foreach (var body in m_KnownBodies)
            FindTriggers(body);
        foreach (var body in m_KnownBodies)
            body.Report();
        m_Touches.Tell(m_Step);
    }

    /// <summary>Disconnects the colliders, after the last body was removed.</summary>
    public void End()
    {
        // Enter passes over colliders that still have a counterpart, so another simulation could
        // not add them.
        foreach (var known in m_KnownColliders)
            known.Collider.Simulated = null;
    }

    /// <summary>
    /// Joints go first, then colliders, then bodies, because the library also drops the joints and
    /// fixtures of a body that it removes. The loops run backwards so that RemoveAt moves only
    /// items that were already checked.
    /// </summary>
    private void Leave()
    {
        for (var i = m_KnownJoints.Count - 1; i >= 0; i--)
        {
            if (m_KnownJoints[i].Holds)
                continue;
            m_KnownJoints[i].Remove();
            m_KnownJoints.RemoveAt(i);
        }
        for (var i = m_KnownColliders.Count - 1; i >= 0; i--)
        {
            var known = m_KnownColliders[i];
            // A collider whose owner has changed is removed here, and Enter can add it to its new
            // body in the same step. Static colliders have null on both sides of the comparison.
            if (known.Collider is { IsOn: true, IsPart: false }
                && (m_OwnersAreKnown || ReferenceEquals(OwnerOf(known.Collider), known.Body.Rigid))
                && known.Body.Rigid is not { TakesPart: false })
                continue;
            known.Remove();
            m_KnownColliders.RemoveAt(i);
        }
        for (var i = m_KnownBodies.Count - 1; i >= 0; i--)
        {
            if (m_KnownBodies[i].Rigid!.TakesPart)
                continue;
            m_KnownBodies[i].Rigid!.Simulated = null;
            m_KnownBodies[i].Remove();
            m_KnownBodies.RemoveAt(i);
        }
    }

    /// <summary>
    /// Bodies come first, since colliders and joints look for the counterparts of their bodies.
    /// </summary>
    private void Enter()
    {
        foreach (var body in m_Bodies)
        {
            if (body.Simulated is not null || !body.IsSimulated)
                continue;
            body.Simulated = new SimulatedBody(m_World, body.Transform, body);
            m_KnownBodies.Add(body.Simulated);
        }
        // Must happen before the colliders follow: they convert their points with the body's
        // placement, and with an old one a moved object would seem to have changed its shape.
        foreach (var body in m_KnownBodies)
            body.FollowPlace();
        foreach (var collider in m_Colliders)
        {
            if (collider.Simulated is not null || collider.IsPart)
                continue;
            var owner = OwnerOf(collider);
            // Waits for its body instead of becoming a static collider in the meantime.
            if (owner is { IsSimulated: false })
                continue;
            var body = owner?.Simulated ?? new SimulatedBody(m_World, collider.Transform, null);
            m_KnownColliders.Add(new SimulatedCollider(collider, body, ++m_LastNumber));
        }
        foreach (var joint in m_Joints)
        {
            // Without a connected body the ground is used. If one is set but not simulated yet,
            // the joint waits for a later step.
            if (joint.Simulated is null && joint.Body is { Simulated: { } own }
                && (joint.ConnectedBody is null ? m_Ground : joint.ConnectedBody.Simulated) is { } connected)
                m_KnownJoints.Add(new SimulatedJoint(m_World, joint, connected, own));
        }
        m_OwnersAreKnown = true;
    }

    /// <summary>
    /// Takes the nearest body that is on, beginning with the collider's own object. If the parent's
    /// body is off and the grandparent's is on, the latter owns the collider. Null means static.
    /// </summary>
    private static RigidBody? OwnerOf(Collider collider)
    {
        for (var o = collider.SceneObject; o is not null; o = o.Parent)
        {
            if (o.GetComponent<RigidBody>() is { IsOn: true } body)
                return body;
        }
        return null;
    }

    /// <summary>
    /// Finds contacts between triggers and kinematic bodies, as the library only reports those of dynamic bodies.
    /// </summary>
    private void FindTriggers(SimulatedBody body)
    {
        if (body.Rigid!.Kind != BodyKind.Kinematic)
            return;
        body.Body.GetTransform(out var place);
        foreach (var fixture in body.Body.FixtureList)
        {
            m_Searching = fixture;
            fixture.Shape.ComputeAABB(out var area, ref place, 0);
            // Finds candidates by their bounding boxes only; Meet measures the real distance.
            m_World.QueryAABB(m_Meet, ref area);
        }
    }

    /// <returns>True to continue the search.</returns>
    private bool Meet(Fixture other)
    {
        var own = m_Searching!;
        // Leaves out pairs on the same body, dynamic bodies, which the library reports itself, and
        // pairs without a trigger. Two overlapping kinematic bodies arrive twice, once from the
        // search of each.
        if (ReferenceEquals(own.Body, other.Body) || other.Body.BodyType == BodyType.Dynamic
            || !own.IsSensor && !other.IsSensor)
            return true;
        // With radii, circles count by their edges rather than their centres: two of radius 0.5
        // with centres 0.8 apart have a distance of 0.
        var pair = new DistanceInput { ProxyA = CornersOf(own), ProxyB = CornersOf(other), UseRadii = true };
        own.Body.GetTransform(out pair.TransformA);
        other.Body.GetTransform(out pair.TransformB);
        Distance.ComputeDistance(out var way, out _, pair);
        if (way.Distance < LeastDistance)
            m_Touches.Meet(ColliderTouches.ColliderOf(own), ColliderTouches.ColliderOf(other), m_Step);
        return true;
    }

    /// <summary>
    /// The entries vanish with their shapes. They stay valid because a changed outline gets new
    /// shapes instead of new corners in old ones.
    /// </summary>
    private DistanceProxy CornersOf(Fixture fixture) => m_Corners.GetValue(
        fixture.Shape, static shape => new StrongBox<DistanceProxy>(new DistanceProxy(shape, 0))).Value;
}

/*
 * Keeps a library joint in the world for a Joint component. Simulation creates it once both bodies
 * are simulated, calls Follow before each step, and calls Remove when Holds has become false.
 */
using nkast.Aether.Physics2D.Dynamics;
using PhysicsJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Marrowick.Engine;

/// <summary>The physics library's counterpart of a joint.</summary>
internal sealed class SimulatedJoint
{
    private readonly World m_World;
    private readonly Joint m_Joint;
    /// <summary>
    /// May be the ground, which has no RigidBody.
    /// </summary>
    private readonly SimulatedBody m_Connected;
    private readonly SimulatedBody m_Own;

    public SimulatedJoint(World world, Joint joint, SimulatedBody connected, SimulatedBody own)
    {
        (m_World, m_Joint, m_Connected, m_Own) = (world, joint, connected, own);
        Made = joint.Make(connected, own);
        // Set before the joint enters the world, which then considers it for contacts between the
        // two bodies.
        Made.CollideConnected = joint.BodiesCollide;
        world.Add(Made);
        joint.Simulated = this;
    }

    public PhysicsJoint Made { get; }

    /// <summary>True while both bodies exist and are still the ones that the joint connects.</summary>
    public bool Holds => m_Joint.IsOn && m_Own.Rigid!.TakesPart && m_Connected.Rigid is not { TakesPart: false }
        && ReferenceEquals(m_Joint.ConnectedBody, m_Connected.Rigid);

    public void Follow()
    {
        if (!m_Joint.Follow(Made, m_Connected.ToBody(m_Joint.ConnectedAnchor), m_Own.ToBody(m_Joint.Anchor)))
            return;
        // The library does not move sleeping bodies, so a changed joint would have no effect on
        // them.
        m_Own.Body.Awake = true;
        m_Connected.Body.Awake = true;
    }

    public void Remove()
    {
        m_World.Remove(Made);
        m_Joint.Simulated = null;
    }
}

/*
 * Wraps the distance joint of the physics library. Make creates it from both anchors in body
 * space, and Follow later copies changed values into it and reports whether there were any.
 */
using System.Numerics;
using PhysicsDistanceJoint = nkast.Aether.Physics2D.Dynamics.Joints.DistanceJoint;
using PhysicsJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Marrowick.Engine;

/// <summary>Keeps the distance between both anchors constant, like a rod.</summary>
public sealed class DistanceJoint : Joint
{
    /// <summary>Null for the distance at the time when the joint is enabled.</summary>
    public float? Distance;

    internal override PhysicsJoint Make(SimulatedBody connected, SimulatedBody own)
    {
        var (from, to) = (connected.ToBody(ConnectedAnchor), own.ToBody(Anchor));
        var made = new PhysicsDistanceJoint(connected.Body, own.Body, from.ToPhysics(), to.ToPhysics(), false);
        // The library measures Length between the anchors. A Distance that was already set is not
        // applied here but by Follow: with anchors 3 apart and a Distance of 2, the rod starts at
        // 3 and Follow sets 2.
        Distance ??= made.Length;
        return made;
    }

    internal override bool Follow(PhysicsJoint made, Vector2 connectedAnchor, Vector2 anchor)
    {
        var rod = (PhysicsDistanceJoint)made;
        var length = Distance ?? rod.Length;
        if (rod.Length == length && rod.LocalAnchorA.Is(connectedAnchor) && rod.LocalAnchorB.Is(anchor))
            return false;
        (rod.Length, rod.LocalAnchorA, rod.LocalAnchorB) = (length, connectedAnchor.ToPhysics(), anchor.ToPhysics());
        return true;
    }
}

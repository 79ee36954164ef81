using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using PhysicsJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Marrowick.Engine;

/// <summary>Holds both anchors together, so that the body can only rotate about them.</summary>
public sealed class HingeJoint : Joint
{
    public bool HasLimits;

    /// <summary>In degrees, counter-clockwise, relative to the angle when the joint is enabled.</summary>
    public float LowerLimit;

    public float UpperLimit;

    /// <summary>Angle after the last step, relative to the same angle as the limits.</summary>
    public float Angle => Simulated is { Made: RevoluteJoint hinge } ? float.RadiansToDegrees(hinge.JointAngle) : 0;

    internal override PhysicsJoint Make(SimulatedBody connected, SimulatedBody own)
    {
        var (from, to) = (connected.ToBody(ConnectedAnchor), own.ToBody(Anchor));
        return new RevoluteJoint(connected.Body, own.Body, from.ToPhysics(), to.ToPhysics(), false);
    }

    internal override bool Follow(PhysicsJoint made, Vector2 connectedAnchor, Vector2 anchor)
    {
        var hinge = (RevoluteJoint)made;
        var lower = float.DegreesToRadians(Math.Min(LowerLimit, UpperLimit));
        var upper = float.DegreesToRadians(Math.Max(LowerLimit, UpperLimit));
        if (hinge.LimitEnabled == HasLimits && hinge.LowerLimit == lower && hinge.UpperLimit == upper
            && hinge.LocalAnchorA.Is(connectedAnchor) && hinge.LocalAnchorB.Is(anchor))
            return false;
        hinge.SetLimits(lower, upper);
        hinge.LimitEnabled = HasLimits;
        (hinge.LocalAnchorA, hinge.LocalAnchorB) = (connectedAnchor.ToPhysics(), anchor.ToPhysics());
        return true;
    }
}

using System.Numerics;
using PhysicsJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Marrowick.Engine;

/// <summary>Ties the body of its object to another one, or to a place in the world.</summary>
public abstract class Joint : Component
{
    /// <summary>None: a place in the world.</summary>
    public RigidBody? ConnectedBody;

    /// <summary>Where it is fixed, in the space of its object.</summary>
    public Vector2 Anchor;

    /// <summary>In the space of the connected body, or in the world. May move at any time.</summary>
    public Vector2 ConnectedAnchor;

    /// <summary>The two bodies can still bump into each other.</summary>
    public bool BodiesCollide;

    /// <summary>The one on the same object.</summary>
    public RigidBody? Body => SceneObject.GetComponent<RigidBody>();

    internal SimulatedJoint? Simulated { get; set; }

    /// <param name="connected">Holds the connected anchor.</param>
    internal abstract PhysicsJoint Make(SimulatedBody connected, SimulatedBody own);

    /// <summary>Tells the simulation what has changed since the last step.</summary>
    /// <returns>Whether there was anything.</returns>
    internal abstract bool Follow(PhysicsJoint made, Vector2 connectedAnchor, Vector2 anchor);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Physics.Add(this);
        else
            SceneObject.Host.Physics.Remove(this);
    }
}

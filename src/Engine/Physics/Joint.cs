using System.Numerics;
using PhysicsJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Marrowick.Engine;

/// <summary>Connects the body of its object to another body, or to a position in the world.</summary>
public abstract class Joint : Component
{
    /// <summary>Null for a position in the world.</summary>
    public RigidBody? ConnectedBody;

    /// <summary>In the object's space.</summary>
    public Vector2 Anchor;

    /// <summary>In the space of the connected body, or of the world. Can be changed at any time.</summary>
    public Vector2 ConnectedAnchor;

    /// <summary>Lets the two connected bodies collide.</summary>
    public bool BodiesCollide;

    public RigidBody? Body => SceneObject.GetComponent<RigidBody>();

    internal SimulatedJoint? Simulated { get; set; }

    /// <param name="connected">Body of the connected anchor.</param>
    internal abstract PhysicsJoint Make(SimulatedBody connected, SimulatedBody own);

    /// <summary>Applies changes since the last step to the simulation.</summary>
    /// <returns>True when anything has changed.</returns>
    internal abstract bool Follow(PhysicsJoint made, Vector2 connectedAnchor, Vector2 anchor);

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Physics.Add(this);
        else
            SceneObject.Host.Physics.Remove(this);
    }
}

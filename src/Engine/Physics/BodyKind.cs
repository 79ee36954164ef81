namespace Marrowick.Engine;

/// <summary>Ways in which a <see cref="RigidBody"/> moves.</summary>
public enum BodyKind
{
    /// <summary>Moved by forces and collisions.</summary>
    Dynamic,

    /// <summary>Moved by its velocity and by code only. It pushes others, but is not pushed.</summary>
    Kinematic,

    /// <summary>Moved by code only.</summary>
    Static,
}

namespace Marrowick.Engine;

/// <summary>What moves a <see cref="RigidBody"/>.</summary>
public enum BodyKind
{
    /// <summary>Forces, and whatever it bumps into.</summary>
    Dynamic,

    /// <summary>Only its velocity, and code. It pushes others and is not pushed.</summary>
    Kinematic,

    /// <summary>Only code.</summary>
    Static,
}

namespace Marrowick.Engine;

/// <summary>The numbers that make up a pose: first those of bones, then those of slots.</summary>
public enum SkeletonValue
{
    X,
    Y,
    Angle,
    ShearX,
    ShearY,

    /// <summary>From here on values are factors; those before are added.</summary>
    ScaleX,
    ScaleY,

    Red,
    Green,
    Blue,
    Alpha,
}

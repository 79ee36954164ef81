namespace Marrowick.Engine;

/// <summary>Animated values: first those of bones, then those of slots.</summary>
public enum SkeletonValue
{
    X,
    Y,
    Angle,
    ShearX,
    ShearY,

    /// <summary>From here on, values are multiplied with those at rest; earlier ones are added.</summary>
    ScaleX,
    ScaleY,

    Red,
    Green,
    Blue,
    Alpha,
}

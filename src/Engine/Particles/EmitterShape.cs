namespace Marrowick.Engine;

/// <summary>Area around the emitter in which particles start.</summary>
public enum EmitterShape
{
    Point,

    /// <summary>Anywhere inside; particles move away from the centre.</summary>
    Circle,

    Box,

    /// <summary>Its length is the width of the shape.</summary>
    Line,
}

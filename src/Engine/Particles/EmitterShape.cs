namespace Marrowick.Engine;

/// <summary>Where particles begin, around the place of their emitter.</summary>
public enum EmitterShape
{
    Point,

    /// <summary>Anywhere in it; they fly away from its middle.</summary>
    Circle,

    Box,

    /// <summary>As long as the width says.</summary>
    Line,
}

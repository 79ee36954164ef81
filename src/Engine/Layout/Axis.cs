namespace Marrowick.Engine;

/// <summary>Its value is the place in a vector.</summary>
public enum Axis
{
    Horizontal,
    Vertical,
}

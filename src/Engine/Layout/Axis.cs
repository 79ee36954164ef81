namespace Marrowick.Engine;

/// <summary>Values are indices into vectors.</summary>
public enum Axis
{
    Horizontal,
    Vertical,
}

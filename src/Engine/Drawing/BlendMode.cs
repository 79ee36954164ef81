namespace Marrowick.Engine;

/// <summary>How a surface mixes with what lies behind it.</summary>
public enum BlendMode
{
    Cover,
    Add,
    Multiply,

    /// <summary>Brightens, but never beyond white.</summary>
    Screen,
}

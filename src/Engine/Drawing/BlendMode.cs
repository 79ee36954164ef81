namespace Marrowick.Engine;

/// <summary>Blend modes of a material.</summary>
public enum BlendMode
{
    Cover,
    Add,
    Multiply,

    /// <summary>Brightens without exceeding white.</summary>
    Screen,
}

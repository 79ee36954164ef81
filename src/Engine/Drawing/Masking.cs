namespace Marrowick.Engine;

/// <summary>Effect of <see cref="SpriteMask"/>s on a renderer.</summary>
public enum Masking
{
    None,

    /// <summary>Visible only where a mask is opaque.</summary>
    Inside,

    /// <summary>Visible only where no mask is opaque.</summary>
    Outside,
}

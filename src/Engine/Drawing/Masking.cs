namespace Marrowick.Engine;

/// <summary>What the masks of the world do to something visible.</summary>
public enum Masking
{
    None,

    /// <summary>It shows only where a mask is opaque.</summary>
    Inside,

    /// <summary>It shows only where no mask is opaque: each one is a hole in it.</summary>
    Outside,
}

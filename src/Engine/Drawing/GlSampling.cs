namespace Marrowick.Engine;

/// <summary>Source of the colours that a shader reads as its texture.</summary>
internal enum GlSampling
{
    Texture,

    /// <summary>White; costs nothing.</summary>
    None,

    /// <summary>The pixel at the same position on a sheet of the picture's size.</summary>
    Sheet,
}

namespace Marrowick.Engine;

/// <summary>What a shader gets when it asks for the texture.</summary>
internal enum GlSampling
{
    Texture,

    /// <summary>White, which costs nothing.</summary>
    None,

    /// <summary>The same pixel of a sheet that is as large as the picture.</summary>
    Sheet,
}

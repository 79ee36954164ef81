namespace Marrowick.Engine;

/// <summary>What a run does for a fade beside being drawn.</summary>
internal enum FadeStep
{
    None,

    /// <summary>Wipes the part of the sheet that the fade needs.</summary>
    Begin,

    /// <summary>Shows that part of the sheet above, in the place of a texture.</summary>
    End,
}

namespace Marrowick.Engine;

/// <summary>Action at the begin or end of a fade.</summary>
internal enum FadeStep
{
    None,

    /// <summary>Clears the part of the fade's sheet that will be used.</summary>
    Begin,

    /// <summary>Draws the fade's sheet onto the one below.</summary>
    End,
}

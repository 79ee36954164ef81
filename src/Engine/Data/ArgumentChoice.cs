namespace Marrowick.Engine;

/// <summary>Source of the argument that an <see cref="EventBinding"/> passes to its method.</summary>
internal enum ArgumentChoice
{
    None,

    /// <summary>A fixed value.</summary>
    Fixed,

    /// <summary>The value of the event.</summary>
    FromEvent,
}

namespace Marrowick.Engine;

/// <summary>What an <see cref="EventBinding"/> hands to its method.</summary>
internal enum ArgumentChoice
{
    None,

    /// <summary>Always the same value.</summary>
    Fixed,

    /// <summary>What the event itself carries.</summary>
    FromEvent,
}

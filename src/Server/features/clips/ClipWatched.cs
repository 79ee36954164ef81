namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has watched a clip to its end.</summary>
/// <param name="CountedAs">See <see cref="ClipTicket"/>.</param>
internal sealed record ClipWatched(string CountedAs);

namespace Marrowick.Engine;

/// <summary>
/// The machine or the installation lacks something that the game cannot go on without. The message is one line for the
/// player: what is missing, and how to get it.
/// </summary>
public sealed class MissingPlatformException(string message, Exception? inner = null) : Exception(message, inner);

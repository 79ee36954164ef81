namespace Marrowick.Engine;

/// <summary>
/// The machine lacks something that the game cannot show itself without. The message is one line for the player:
/// what is missing, and how to get it.
/// </summary>
public sealed class MissingPlatformException(string message, Exception? inner = null) : Exception(message, inner);

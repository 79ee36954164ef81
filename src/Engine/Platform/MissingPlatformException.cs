namespace Marrowick.Engine;

/// <summary>
/// Thrown when the machine or the installation lacks something essential. The message is one line for the player: what
/// is missing, and how to get it.
/// </summary>
public sealed class MissingPlatformException(string message, Exception? inner = null) : Exception(message, inner);

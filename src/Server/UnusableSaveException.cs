namespace Marrowick.Server;

/// <summary>
/// Thrown when the save cannot be used at all; a damaged save is restored from a copy instead. The message is shown to
/// the player.
/// </summary>
public sealed class UnusableSaveException(string message, Exception? cause = null) : Exception(message, cause);

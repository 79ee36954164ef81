namespace Marrowick.Server;

/// <summary>Not for damage, which a copy mends. The message is for the player.</summary>
public sealed class UnusableSaveException(string message, Exception? cause = null) : Exception(message, cause);

namespace Marrowick.Driver;

/// <summary>Thrown when something that a <see cref="GameRun"/> waits for does not happen.</summary>
public sealed class StuckException(string message) : Exception(message);

namespace Marrowick.Driver;

/// <summary>What the player of a <see cref="GameRun"/> waits for does not come.</summary>
public sealed class StuckException(string message) : Exception(message);

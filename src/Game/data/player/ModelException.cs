namespace Marrowick.Game;

/// <summary>Thrown when requested game data does not exist.</summary>
public sealed class ModelException(string message) : Exception(message);

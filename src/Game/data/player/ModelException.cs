namespace Marrowick.Game;

/// <summary>Something was asked of the game's data that it does not hold.</summary>
public sealed class ModelException(string message) : Exception(message);

namespace Marrowick.Game;

/// <summary>Thrown for malformed JSON from a device module.</summary>
public sealed class InvalidJsonException(string message) : ArgumentException(message);

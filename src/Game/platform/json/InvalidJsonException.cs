namespace Marrowick.Game;

/// <summary>A module of the device has sent malformed JSON.</summary>
public sealed class InvalidJsonException(string message) : ArgumentException(message);

namespace Marrowick.Game;

/// <param name="Value">The text, the number or the boolean; null for null and punctuation.</param>
public readonly record struct JsonToken(TokenType Type, object? Value = null);

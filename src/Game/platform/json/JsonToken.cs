namespace Marrowick.Game;

/// <param name="Value">String, number or boolean; null for null and punctuation.</param>
public readonly record struct JsonToken(TokenType Type, object? Value = null);

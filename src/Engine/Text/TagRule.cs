namespace Marrowick.Engine;

/// <summary>Effect of a tag: changes the style of its content, or writes something.</summary>
/// <returns>False for an invalid value; the tag is then shown as plain text.</returns>
internal delegate bool TagRule(TextScript script, ReadOnlySpan<char> value, ref LetterStyle style);

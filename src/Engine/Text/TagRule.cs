namespace Marrowick.Engine;

/// <summary>What a tag does: it changes the style of what stands in it, or writes something.</summary>
/// <returns>False when it makes nothing of the value; the tag is then shown as it is written.</returns>
internal delegate bool TagRule(TextScript script, ReadOnlySpan<char> value, ref LetterStyle style);

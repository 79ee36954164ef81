/*
 * Splits one configuration string into an ordered list of animation names.
 */
namespace Marrowick.Game;

/// <summary>Animations that play in succession.</summary>
public sealed class ConversationAnimList(List<string> anims)
{
    public readonly List<string> anims = anims;

    public bool IsEmpty() => anims.Count == 0;

    public static bool IsAnimListStringSeparator(char character) => character is ',' or ';';

    /// <summary>Parses names separated by commas, semicolons or spaces. A trailing comma adds an empty name.</summary>
    public static ConversationAnimList ParseFromString(string text)
    {
        var anims = new List<string>();
        var afterSeparator = false;
        for (var at = 0; at < text.Length; at++)
        {
            if (IsAnimListStringSeparator(text[at]) || char.IsWhiteSpace(text[at]))
            {
                // Accumulates over a run of separators, so the space in "idle, " does not clear
                // the flag that the comma set.
                afterSeparator |= IsAnimListStringSeparator(text[at]);
                continue;
            }
            // Stops on the last character of the name, so that the outer loop's increment lands on
            // the character after it.
            var start = at;
            while (at + 1 < text.Length && !IsAnimListStringSeparator(text[at + 1]) && !char.IsSeparator(text[at + 1]))
                at++;
            anims.Add(text[start..(at + 1)]);
            afterSeparator = false;
        }
        // "idle," gives "idle" and an empty name, while "," alone gives an empty list because no
        // name came before it.
        if (afterSeparator && anims.Count > 0)
            anims.Add("");
        return new ConversationAnimList(anims);
    }
}

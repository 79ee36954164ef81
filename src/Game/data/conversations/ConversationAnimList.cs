namespace Marrowick.Game;

/// <summary>Animations to play one after the other.</summary>
public sealed class ConversationAnimList(List<string> anims)
{
    public readonly List<string> anims = anims;

    public bool IsEmpty() => anims.Count == 0;

    public static bool IsAnimListStringSeparator(char character) => character is ',' or ';';
}

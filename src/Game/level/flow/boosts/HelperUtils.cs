namespace Marrowick.Game;

public static partial class HelperUtils
{
    /// <summary>Lets the venue's helper say something. No venue has one yet.</summary>
    [Unbuilt("boosts")]
    public static void AddSpeechBubble(GameContext context, string reactionId, string[]? stringReplacements = null) { }
}

namespace Marrowick.Game;

/// <summary>Remarks of guests and helpers. Nobody has a bubble to make them in yet.</summary>
[Unbuilt("boosts")]
public static class SpeechBubbleUtils
{
    public static void Add(
        GameContext context, ReactionType reactionType, string reactionId, int speakerEntityId,
        string[]? stringReplacements = null, string layoutAnimSuffix = "")
    { }

    public static void Hide(GameContext context, ReactionType reactionType, int speakerEntityId) { }
}

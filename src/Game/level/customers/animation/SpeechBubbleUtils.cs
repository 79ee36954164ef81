namespace Marrowick.Game;

/// <summary>
/// Remarks of guests, helpers and the heroine. Each is a request that <see cref="SpeechBubbleSystem"/> grants or not.
/// </summary>
public static class SpeechBubbleUtils
{
    /// <summary>For the first speaker of its sort.</summary>
    public const int kAnySpeaker = -1;

    /// <param name="reactionId">What nobody has written a line for is not said.</param>
    /// <param name="layoutAnimSuffix">For a bubble that shows more than words.</param>
    public static void Add(
        GameContext context, ReactionType reactionType, string reactionId, int speakerEntityId,
        string[]? stringReplacements = null, string layoutAnimSuffix = "")
    {
        var config = SpeechBubbleConfigManager.Instance.GetConfig(reactionId);
        if (config.reactionId.Length > 0)
            context.CreateEntity().AddSpeechBubbleReaction(
                reactionType, config, speakerEntityId, stringReplacements ?? [], layoutAnimSuffix);
    }

    public static void AddDisplay(GameContext context, GameEntity display, int speakerEntityId) =>
        context.CreateEntity().AddSpeechBubbleDisplay(display, speakerEntityId);

    public static void Hide(GameContext context, ReactionType reactionType, int speakerEntityId) =>
        context.CreateEntity().AddHideSpeechBubble(reactionType, speakerEntityId);
}

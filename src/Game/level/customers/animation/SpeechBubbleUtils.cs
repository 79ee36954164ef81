namespace Marrowick.Game;

/// <summary>
/// Remarks of guests, helpers and the heroine. Each is a request that <see cref="SpeechBubbleSystem"/> accepts or
/// rejects.
/// </summary>
public static class SpeechBubbleUtils
{
    /// <summary>Any speaker of the given type.</summary>
    public const int kAnySpeaker = -1;

    /// <param name="reactionId">Reactions without a text are ignored.</param>
    /// <param name="layoutAnimSuffix">Suffix of the animation for bubbles that show more than text.</param>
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

    /// <param name="reactionId">The only remark to hide; empty for any.</param>
    public static void Hide(
        GameContext context, ReactionType reactionType, int speakerEntityId, string reactionId = "") =>
        context.CreateEntity().AddHideSpeechBubble(reactionType, speakerEntityId, reactionId);
}

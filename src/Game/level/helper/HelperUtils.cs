namespace Marrowick.Game;

/// <summary>Speech bubbles of the venue's helper. Everything the helper says goes through this class.</summary>
public static partial class HelperUtils
{
    /// <summary>For remarks that are visible until they are no longer true, or until the next one.</summary>
    internal const string Staying = "_staying";

    /// <summary>Remark about an order that the heroine need not bring.</summary>
    internal const string ServesHimself = "HelperServesHimself";

    private const string WithSupply = "_with_supply";

    /// <summary>Adds a text-only remark. Speakers whose bubbles can show supplies ignore it.</summary>
    public static void AddSpeechBubble(
        GameContext context, string reactionId, string[]? stringReplacements = null, string layoutAnimSuffix = "")
    {
        if (!MaySpeak())
            return;
        foreach (var speaker in GetHelperSpeakers(context))
        {
            if (SpeechSpeakerHasBubbleDisplay(context, speaker))
                SpeechBubbleUtils.Hide(context, ReactionType.Helper, speaker.id.value);
            else
                SpeechBubbleUtils.Add(
                    context, ReactionType.Helper, reactionId, speaker.id.value, stringReplacements, layoutAnimSuffix);
        }
    }

    /// <summary>Answers a click about an order that the heroine need not bring. A helper who has stopped says why instead.</summary>
    internal static void PromiseToServe(GameContext context)
    {
        if (!FreezeVenueHelperSystem.TryExplain(context))
            AddSpeechBubble(context, ServesHimself);
    }

    /// <summary>Ends a remark that is no longer true.</summary>
    /// <param name="reactionId">Empty for any remark.</param>
    public static void HideSpeechBubble(GameContext context, string reactionId = "")
    {
        foreach (var speaker in GetHelperSpeakers(context))
            SpeechBubbleUtils.Hide(context, ReactionType.Helper, speaker.id.value, reactionId);
    }

    /// <summary>Adds a remark about a supply. Only speakers whose bubbles can show supplies say it.</summary>
    public static void AddSupplySpeechBubble(
        GameContext context, int supplyId, string reactionId, string[]? stringReplacements = null)
    {
        if (!MaySpeak())
            return;
        foreach (var speaker in GetHelperSpeakers(context))
        {
            if (!SpeechSpeakerHasBubbleDisplay(context, speaker))
            {
                SpeechBubbleUtils.Hide(context, ReactionType.Helper, speaker.id.value);
                continue;
            }
            var supply = context.CreateEntity();
            supply.AddSupply(StaticConfigController.Instance.GetSupplyById(supplyId));
            supply.AddQuantity(1);
            EntityAssetPoolerUtils.View(supply, "Supply");
            SpeechBubbleUtils.AddDisplay(context, supply, speaker.id.value);
            SpeechBubbleUtils.Add(
                context, ReactionType.Helper, reactionId, speaker.id.value, stringReplacements, WithSupply);
        }
    }

    public static bool SpeechSpeakerHasBubbleDisplay(GameContext context, GameEntity speaker) => GameNodeUtils.FoundAny(
        speaker, context, static entity => GameEntityTagUtils.HasTag(entity, GameEntityTag.SpeechBubbleDisplayAnchor));

    public static void GetHelperSpeechBubbleSpeakers(GameContext context, List<GameEntity> speakers) =>
        speakers.AddRange(GetHelperSpeakers(context));

    private static bool MaySpeak() =>
        !TutorialManager.Instance.InTutorialMode
        && !TutorialState.GetStateVariableValue<bool>(TutorialState.ShutUpQuillo);

    private static GameEntity[] GetHelperSpeakers(GameContext context) => Array.FindAll(
        context.GetGroup(GameMatcher.SpeechBubbleSpeaker).GetEntities(),
        // An absent cook would keep the heroine from speaking instead.
        static entity => entity.speechBubbleSpeaker.speakerType == ReactionType.Helper
            && (!entity.hasView || EntityGameObjectUtils.IsObjectActive(entity)));
}

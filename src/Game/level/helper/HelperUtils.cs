namespace Marrowick.Game;

/// <summary>Lets the venue's helper speak. All that he says goes through here.</summary>
public static partial class HelperUtils
{
    private const string WithSupply = "_with_supply";

    /// <summary>A bubble that can show supplies says nothing without one.</summary>
    public static void AddSpeechBubble(GameContext context, string reactionId, string[]? stringReplacements = null)
    {
        if (!MaySpeak())
            return;
        foreach (var speaker in GetHelperSpeakers(context))
        {
            if (SpeechSpeakerHasBubbleDisplay(context, speaker))
                SpeechBubbleUtils.Hide(context, ReactionType.Helper, speaker.id.value);
            else
                SpeechBubbleUtils.Add(
                    context, ReactionType.Helper, reactionId, speaker.id.value, stringReplacements);
        }
    }

    /// <summary>Only bubbles that can show the supply say it.</summary>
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
        static entity => entity.speechBubbleSpeaker.speakerType == ReactionType.Helper);
}

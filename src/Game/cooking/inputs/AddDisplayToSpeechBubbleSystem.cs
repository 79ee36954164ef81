/*
 * Handles each new request to put a display entity into a speaker's bubble. The request names the
 * display and the speaker's entity id; Show looks for the tagged anchor among the speaker's nodes
 * and attaches the display there. Requests are used once and then destroyed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows the dish that a speech bubble is about.</summary>
public sealed class AddDisplayToSpeechBubbleSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SpeechBubbleDisplay.Added());

    protected override bool Filter(GameEntity entity) => entity.hasSpeechBubbleDisplay;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var request in entities)
        {
            if (request.speechBubbleDisplay.display is { isEnabled: true } display)
                Show(display, m_Context.GetEntityWithId(request.speechBubbleDisplay.speakerEntityId));
            // Destroyed even when its display was missing or disabled, so a request is not tried
            // again.
            request.Destroy();
        }
    }

    private void Show(GameEntity display, GameEntity? speaker)
    {
        // Without a speaker or an anchor the display has nowhere to go, so it is removed rather
        // than left unattached.
        if (speaker is not { hasSpeechBubbleSpeaker: true } || FindAnchor(speaker) is not { } anchor)
        {
            EntityAssetPoolerUtils.Remove(display);
            return;
        }
        // Clears earlier displays first, so that the new one does not share the anchor with them.
        foreach (var before in GameNodeUtils.GetChildren(anchor, m_Context))
            EntityAssetPoolerUtils.Remove(before);
        EntityGameObjectUtils.AddChild(anchor, display, m_Context, isResetPosition: true);
    }

    private GameEntity? FindAnchor(GameEntity speaker) => GameNodeUtils.FindFirst(
        speaker, m_Context, static entity => GameEntityTagUtils.HasTag(entity, GameEntityTag.SpeechBubbleDisplayAnchor));
}

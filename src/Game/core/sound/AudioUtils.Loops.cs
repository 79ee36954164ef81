/*
 * Keeps at most one looping sound per entity, stored in the entity's PlaySoundLoop component.
 * PlayLoop sets that component and StopLoop removes it, while the two bulk methods apply a stop or
 * a pause to each entity in the component's group.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class AudioUtils
{
    private const float FadeToNextLoop = 1;

    /// <summary>Starts the loop of an entity, which can have only one. It begins in the next frame.</summary>
    /// <param name="spatialObject">Object at whose position the sound plays.</param>
    public static void PlayLoop(GameEntity? entityToAttachTo, string audioEvent, SceneObject? spatialObject = null)
    {
        if (entityToAttachTo is null || audioEvent.Length == 0)
            return;
        if (entityToAttachTo.hasPlaySoundLoop)
        {
            // Asking again for the same event keeps the loop running without a restart. A
            // component without an instance also stays as it is until StopLoop removes it.
            if (entityToAttachTo.playSoundLoop.eventInstance is not { } playing || playing.EventName == audioEvent)
                return;
            playing.Stop(FadeToNextLoop);
        }
        entityToAttachTo.ReplacePlaySoundLoop(
            AudioManager.Instance.PlaySound(audioEvent, startImmediately: false, obj: spatialObject));
    }

    /// <param name="stopDuration">Fade-out in seconds.</param>
    public static void StopLoop(GameEntity? entityAttachedTo, float stopDuration)
    {
        if (entityAttachedTo is not { hasPlaySoundLoop: true })
            return;
        // The component goes even if the sound has already ended, so a later PlayLoop starts
        // afresh.
        if (entityAttachedTo.playSoundLoop.eventInstance is { } playing && playing.IsPlaying())
            playing.Stop(stopDuration);
        entityAttachedTo.RemovePlaySoundLoop();
    }

    public static void StopAllLoopedSoundEntities()
    {
        foreach (var entity in EntitiesWithLoop())
            StopLoop(entity, 0);
    }

    public static void PauseAllSoundLoops(bool paused)
    {
        foreach (var entity in EntitiesWithLoop())
        {
            if (entity.playSoundLoop.eventInstance is { } playing)
                playing.Paused = paused;
        }
    }

    /// <summary>
    /// Copied to an array because StopLoop removes the component, which changes the group during
    /// the iteration.
    /// </summary>
    private static GameEntity[] EntitiesWithLoop() =>
        [.. Contexts.sharedInstance.game.GetGroup(GameMatcher.PlaySoundLoop).GetEntities()];
}

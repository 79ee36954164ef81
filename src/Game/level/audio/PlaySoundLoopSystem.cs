/*
 * Starts the sound loop of each entity that gains a PlaySoundLoop component. It does not stop
 * loops.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PlaySoundLoopSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.PlaySoundLoop.Added());

    protected override bool Filter(GameEntity entity) => entity.hasPlaySoundLoop;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // A missing instance or an empty event name is skipped, and a loop that is already
            // playing is not restarted.
            if (entity.playSoundLoop.eventInstance is { EventName.Length: > 0 } loop && !loop.IsPlaying())
                loop.Start();
        }
    }
}

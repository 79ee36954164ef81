/*
 * Plays the sound named by each entity that gains a PlaySound component, unless sound effects are
 * turned off.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PlaySoundSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.PlaySound.Added());

    protected override bool Filter(GameEntity entity) => entity.hasPlaySound;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Requests that arrive while effects are off are dropped, not kept for later.
        if (!AudioManager.Instance.SoundEffectsEnabled)
            return;
        foreach (var entity in entities)
            AudioManager.Instance.PlaySound(entity.playSound.soundEventPath);
    }
}

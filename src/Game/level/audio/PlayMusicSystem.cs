/*
 * Hands the music state of each entity that gains a PlayMusic component to the music manager.
 * Entities of one batch are handled in turn, so the last one makes the final request.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PlayMusicSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.PlayMusic.Added());

    protected override bool Filter(GameEntity entity) => entity.hasPlayMusic;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            MusicManager.Instance.PlayMusicState(entity.playMusic.musicState);
    }
}

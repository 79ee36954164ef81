/*
 * Clears the tap and swipe marks from entities whenever the level is not being played. Play
 * requires the started flag and no entity that carries an end delay, an ended timer or an ended
 * level.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Discards taps before the start and after the end of a level.</summary>
public sealed class RemoveTappedIfLevelIsNotPlayingSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Over = contexts.game.GetGroup(
        GameMatcher.AnyOf(GameMatcher.LevelEndDelay, GameMatcher.LevelTimerEnded, GameMatcher.LevelEnded));

    public bool LevelIsPlaying => contexts.game.isLevelStarted && m_Over.Count == 0;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Swiped.Added(), GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) => !LevelIsPlaying && (entity.isTapped || entity.hasSwiped);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            entity.isTapped = false;
            // An entity may have been collected for a tap alone, so the swipe is removed only if
            // present.
            if (entity.hasSwiped)
                entity.RemoveSwiped();
        }
    }
}

/*
 * Ends a timed stay when the Countdown of a flagged mover is removed. FollowPath2DSystem leaves
 * out movers with this flag, so they walk again only once it is cleared.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Resumes the movement of characters whose stay at a station is over.</summary>
public sealed class ResumePathingSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// If a new countdown has been set since the removal, the stay goes on.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.isResumePathingAfterCountdown && !entity.hasCountdown;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            LevelPauseUtils.ResumePathing(entity);
            entity.isResumePathingAfterCountdown = false;
        }
    }
}

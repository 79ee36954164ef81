/*
 * Goes through the whole group of fidgeting objects when the level starts, not through the
 * entities that triggered it, and gives them the FidgetTimer tag and a first countdown.
 * StationFidgetSystem takes over when that countdown is removed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the fidget timers of objects when the level clock starts.</summary>
public sealed class StationFidgetLevelStartSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Fidgeting = contexts.game.GetGroup(GameMatcher.StationFidgetAnimation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelStarted.Added());

    protected override bool Filter(GameEntity entity) => m_Fidgeting.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in m_Fidgeting.GetEntities())
        {
            // The Add calls below need entities without these components, so objects with tags or
            // a running countdown are left out.
            if (entity.hasGameEntityTags || entity.hasCountdown)
                continue;
            entity.AddGameEntityTags([GameEntityTag.FidgetTimer]);
            // A first delay of 0 or less selects the usual random delay instead.
            if (entity.stationFidgetAnimation.firstFidgetDelay > 0)
                entity.AddCountdown(entity.stationFidgetAnimation.firstFidgetDelay);
            else
                StationFidgetUtils.StartTimer(entity);
        }
    }
}

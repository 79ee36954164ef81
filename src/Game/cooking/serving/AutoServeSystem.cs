/*
 * Checks the feeder stations whenever DeltaTime is set, as long as the boost is active, and hands
 * the supplies of each to AutoServeUtils together with the trays. The entities from the trigger
 * only set the pace; the work comes from the two station groups.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends each finished dish to a guest who wants it while the boost is active.</summary>
public sealed class AutoServeSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly ActiveBoostEffects m_Boosts = new(contexts.game);
    private readonly Group<GameEntity> m_Feeders = contexts.game.GetGroup(GameMatcher.OrderCollectorFeederStation);
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) =>
        entity.hasDeltaTime && m_Feeders.Count > 0 && m_Boosts.IsEffectActive(BoostEffect.Type.AutoServe);

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        var collectors = m_Collectors.GetEntities();
        foreach (var feeder in m_Feeders.GetEntities())
        {
            if (!StationUtils.CanStationSendSupplies(feeder, m_Context)
                || !FlyToUtils.OriginEntityIsLinkedToAnyDestinationEntity(feeder, collectors))
                continue;
            var supplies = new List<GameEntity>();
            OrderCollectorStationUtils.GetStationSupplyEntitiesExcludingFlyTo(m_Context, feeder, supplies);
            // A supply with a delayed destroy is about to vanish and must not be promised to a
            // guest.
            supplies.RemoveAll(static supply => supply.hasDelayedDestroy);
            // Called even with an empty list, as a station that only counts its stock can still
            // create a supply there.
            AutoServeUtils.TryToAutoServe(m_Context, feeder, [.. collectors], supplies);
        }
    }
}

/*
 * Fills empty storage slots from a station's source nodes when a countdown ends or a slot becomes
 * free.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves a station's finished supply to its storage shelf.</summary>
public sealed class SendToStorageSlotSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.SendToStorageSlot);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed(), GameMatcher.Container.Added());

    /// <summary>
    /// An emptied slot does not say which station feeds it, so Execute goes through m_Stations
    /// instead of the entities that passed here.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasSendToStorageSlot
        || (ContainerUtils.IsEmpty(entity) && GameEntityTagUtils.HasTag(entity, GameEntityTag.StationStorageSlot));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Stations.GetEntities())
        {
            // A running countdown holds the supply back, unless the station also has a RuinTimer.
            if (!station.hasCountdown || station.hasRuinTimer)
                Store(station.sendToStorageSlot);
        }
    }

    private void Store(SendToStorageSlotComponent way)
    {
        foreach (var destination in way.destinationIds.Select(m_Context.GetEntityWithId).OfType<GameEntity>())
        {
            if (!ContainerUtils.IsEmpty(destination))
                continue;
            // The source is looked up again for each free slot, because the last transfer may have
            // emptied it. With one supply and two free slots, the second lookup finds nothing and
            // ends the method.
            var source = way.sourceIds.Select(m_Context.GetEntityWithId)
                .FirstOrDefault(node => GameNodeUtils.HasMinChildren(node, 1, m_Context));
            if (source is null)
                return;
            ContainerUtils.TransferFromNode(source, destination, m_Context);
        }
    }
}

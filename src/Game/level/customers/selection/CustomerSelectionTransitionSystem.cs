/*
 * Keeps the highlighting current while a selection is active. Changed entities are updated one by
 * one, then the tables are judged again by their occupants.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the highlighting during the selection when guests arrive or leave or objects appear.</summary>
public sealed class CustomerSelectionTransitionSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = CustomerStationUtils.GetAllCustomerStations(contexts.game);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.AddedOrRemoved(), GameMatcher.View.Added());

    protected override bool Filter(GameEntity entity) => m_Context.hasCustomerSelectionMode;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // An entity can be destroyed between being collected and being handled here.
            if (entity.isEnabled)
                CustomerSelectionUtils.TransitionReplacementShader(entity, m_Context);
        }
        // A departing guest changes whether a table counts as vacant, though the table itself
        // raised no event.
        CustomerSelectionUtils.SetReplacementShadersByVacancy(m_Stations.GetEntities(), m_Context);
    }
}

/*
 * When a station gains Visited, Filter passes it only if its visitor is the attendant, its
 * animator is not yet in Processing and it has a customer. Execute then hands the customers listed
 * at the station to CustomerActivityUtils.StartProcessing.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the activity of waiting guests when the heroine arrives.</summary>
public sealed class OnAttendantVisitedEndCustomerActivitySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasActivityStation && StationUtils.GetVisitor(entity, m_Context) is { isAttendant: true }
        && ActivityStationAnimator.GetState(entity.activityStation.activityAnimator) != ActivityState.Processing
        && CustomerActivityUtils.HasCustomer(entity.activityStation, m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var attendant = StationUtils.GetVisitor(station, m_Context);
            // Loops over a copy of the ids, so that StartProcessing may change the station's list
            // without breaking the enumeration. Ids that no longer resolve to an entity are
            // skipped.
            foreach (var id in station.activityStation.customerEntityIds.ToArray())
            {
                if (m_Context.GetEntityWithId(id) is { } customer)
                    CustomerActivityUtils.StartProcessing(station, customer, m_Context, attendant);
            }
        }
    }
}

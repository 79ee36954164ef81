/*
 * Collects entities that were just tapped, keeps those whose guests can be hurried out, and passes
 * them to CustomerUtils, which ends the farewell.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the farewell of guests when their table is tapped. The tap is not consumed.</summary>
public sealed class ExpediteCustomerLeavingOnTappedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    /// <summary>
    /// The tap may have been cleared between collection and this check, so the flag is read again.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.isTapped && CustomerUtils.CanExpediteLeavingFromStation(entity, m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            CustomerUtils.ExpediteLeavingFromStation(station, m_Context);
    }
}

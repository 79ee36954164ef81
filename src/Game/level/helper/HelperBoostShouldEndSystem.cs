/*
 * Ends the boost once a ticket spawn station gets a Node while a boost has started and no active
 * mark is left. StartHelperBoostSystem puts the marks on conveyors and moves them to tickets, so
 * zero means that neither still carries one. EndHelperBoostSystem does the clean-up.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Detects when all tickets affected by the kitchen bell are done.</summary>
public sealed class HelperBoostShouldEndSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Started = contexts.game.GetGroup(GameMatcher.HelperBoostStart);
    private readonly Group<GameEntity> m_Active = contexts.game.GetGroup(GameMatcher.HelperBoostActive);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Node.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isTicketQueueSpawnStation && m_Started.Count > 0 && m_Active.Count == 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        EndHelperBoostSystem.EndHelperBoostEarly();
    }
}

/*
 * Applies its rules to newly tapped entities in a fixed order, all on the same list. The pot stand
 * rule clears isTapped on each tap it handles but leaves the entity in the list, so the mark and
 * not the list tells what is still open. Taps it does not handle keep their mark for the visit
 * rule, which runs last.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Handles taps that no earlier system has consumed. The first matching rule is applied.</summary>
public sealed class HandleTapSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerParty);
    private readonly Group<GameEntity> m_Players = contexts.game.GetGroup(GameMatcher.MoveToTap);
    private readonly Group<GameEntity> m_Activities = contexts.game.GetGroup(GameMatcher.ActivityStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    /// <summary>
    /// The mark is tested again because an entity may have lost it since it was collected.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.isTapped;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        StationUtils.ConsumeTappedIfLocked(entities, LevelSelectionController.Instance);
        CustomerStationUtils.ConsumeTappedIfWillOccupy(entities, m_Parties.GetEntities(), m_Context);
        var players = m_Players.GetEntities();
        CustomerActivityUtils.ConsumeTappedIfAcknowledgeActivityRequests(
            entities, players, m_Activities.GetEntities(), m_Context);
        CustomerStationUtils.ConsumeTappedIfAcknowledgeRequests(entities, players, m_Context);
        // Must run before the visit rule, or a tap that returns the pot would still be marked
        // there.
        ConsumeTappedPotStands(entities, players);
        DestinationUtils.ConsumeTappedIfWillVisit(entities, players);
    }

    /// <summary>
    /// Lets the pot return from where the heroine stands. The second click of a double click on its stand has no effect.
    /// </summary>
    private void ConsumeTappedPotStands(List<GameEntity> entities, GameEntity[] players)
    {
        foreach (var stand in entities)
        {
            if (!stand.isTapped
                || !GameNodeUtils.FoundAny(stand, m_Context, static entity => entity.isRefillableSupplyStation))
                continue;
            // Tested before any pot is looked for, so a stand that is already a player's last
            // destination puts nothing back. A player without a destination yields null, which
            // equals no id.
            if (RefillableSupplyUtils.HasJustMoved
                || Array.Exists(players, player => DestinationUtils.GetLast(player)?.entityId == stand.id.value))
            {
                DestinationUtils.ConfirmCheckMarks(stand);
                stand.isTapped = false;
            }
            else if (Array.Find(players, HoldsPot) is { } player)
            {
                // Just the first holder found puts its pot back. With no holder, the stand stays
                // marked.
                RefillableSupplyUtils.PutBack(player, m_Context);
                stand.isTapped = false;
            }
        }

        // With other plans, she may need the pot again.
        bool HoldsPot(GameEntity player) => !player.hasRoute && ContainerUtils.GetOccupants(player, m_Context)
            .Any(static held => held is { hasRefillableSupply: true });
    }
}

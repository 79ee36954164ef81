/*
 * Acknowledges the request of one active guest per station, with the first player avatar as
 * attendant. Stations that can still be occupied are skipped, and without an avatar the step
 * finishes with no order taken.
 */
namespace Marrowick.Game;

/// <summary>Takes orders for the player.</summary>
public sealed class TakeOrdersFromCustomersTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<TakeOrdersFromCustomersTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, TakeOrdersFromCustomersTutorialStepComponent step)
    {
        var game = Contexts.sharedInstance.game;
        // "2,5" limits the step to parties 2 and 5. Without the parameter the set is null.
        var parties = StepParams.Text(step.stepParams, "parties")?.Split(',').Select(int.Parse).ToHashSet();
        var attendant = game.GetGroup(GameMatcher.PlayerAvatar).GetEntities().FirstOrDefault();
        foreach (var station in TutorialStations.Find(game))
        {
            if (CustomerStationUtils.IsOccupiable(station, game))
                continue;
            var guest = GameNodeUtils.FindFirst(station, game, CustomerUtils.IsInActiveState);
            // A null set gives null here, which differs from false, so each party passes.
            if (attendant is not null && guest is { hasCustomerParty: true }
                && parties?.Contains(guest.customerParty.partyId) != false)
                CustomerStationUtils.TryAcknowledgeCustomerRequest(attendant, station, false, game);
        }
        Finish(entity, step);
    }
}

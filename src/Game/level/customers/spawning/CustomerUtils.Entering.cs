/*
 * Turns a spawn signal into a party in line, and cancels signals when no more parties may come.
 * The signal entity itself becomes the customer, and its state moves from None to WaitingInLine,
 * which is how cancelling tells pending parties from present ones.
 */
namespace Marrowick.Game;

/// <summary>Arrival of parties.</summary>
public static partial class CustomerUtils
{
    /// <summary>Creates the party of a spawn signal whose delay is over.</summary>
    /// <returns>Null when the party list has no such entry.</returns>
    public static Party? WaitInLine(GameEntity signal)
    {
        var (partyIndex, instanceId) =
            (signal.spawnCustomerPartyIndex.partyIndex, signal.spawnCustomerPartyIndex.instanceId);
        // An unknown index is tolerated: the id becomes -1, the entity still joins the line, and
        // the caller receives null.
        var party = CustomerPartyUtils.GetPartyByIndex(partyIndex)?.PartyData;
        var partyId = party?.id ?? -1;
        // Only reported; the old component is overwritten below.
        if (signal.hasCustomerParty)
        {
            DebugUtils.LogError(
                "Expected newly spawned customer does not have customer party component yet.",
                unrepeatedDetails: $" new partyIndex={partyIndex} new partyConfigId={partyId} customerEntity={signal}");
        }
        signal.ReplaceCustomerParty(partyIndex, partyId, instanceId, []);
        signal.ReplaceLootable(newIsSpawning: false);
        // This change of state is what CustomerCounterSystem reacts to when it counts arrivals.
        signal.ReplaceCustomerState(CustomerState.WaitingInLine);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CustomerSpawned);
        return party;
    }

    public static void StopSpawningCustomers(GameContext context) =>
        StopSpawningCustomers(context.GetGroup(GameMatcher.CustomerState).GetEntities(), context);

    /// <summary>Stops new parties, including those announced but not yet there.</summary>
    public static void StopSpawningCustomers(GameEntity[] customers, GameContext context)
    {
        context.CreateEntity().isStopSpawningCustomers = true;
        foreach (var customer in customers)
        {
            if (customer.hasSpawnCustomerPartyIndex)
                customer.RemoveSpawnCustomerPartyIndex();
            // Parties already in line or seated keep their state and countdown.
            if (customer is not { hasCustomerState: true, customerState.state: CustomerState.None })
                continue;
            customer.RemoveCustomerState();
            if (customer.hasCountdown)
                customer.RemoveCountdown();
        }
    }
}

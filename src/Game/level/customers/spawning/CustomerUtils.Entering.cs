namespace Marrowick.Game;

/// <summary>Who comes in, and who no longer does.</summary>
public static partial class CustomerUtils
{
    /// <summary>Makes a party of a signal whose time has come.</summary>
    /// <returns>Null when the list has no such entry.</returns>
    public static Party? WaitInLine(GameEntity signal)
    {
        var (partyIndex, instanceId) =
            (signal.spawnCustomerPartyIndex.partyIndex, signal.spawnCustomerPartyIndex.instanceId);
        var party = CustomerPartyUtils.GetPartyByIndex(partyIndex)?.PartyData;
        var partyId = party?.id ?? -1;
        if (signal.hasCustomerParty)
        {
            DebugUtils.LogError(
                "Expected newly spawned customer does not have customer party component yet.",
                unrepeatedDetails: $" new partyIndex={partyIndex} new partyConfigId={partyId} customerEntity={signal}");
        }
        signal.ReplaceCustomerParty(partyIndex, partyId, instanceId, []);
        signal.ReplaceLootable(newIsSpawning: false);
        signal.ReplaceCustomerState(CustomerState.WaitingInLine);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CustomerSpawned);
        return party;
    }

    public static void StopSpawningCustomers(GameContext context) =>
        StopSpawningCustomers(context.GetGroup(GameMatcher.CustomerState).GetEntities(), context);

    /// <summary>Parties that are announced but not yet there stay away too.</summary>
    public static void StopSpawningCustomers(GameEntity[] customers, GameContext context)
    {
        context.CreateEntity().isStopSpawningCustomers = true;
        foreach (var customer in customers)
        {
            if (customer.hasSpawnCustomerPartyIndex)
                customer.RemoveSpawnCustomerPartyIndex();
            if (customer is not { hasCustomerState: true, customerState.state: CustomerState.None })
                continue;
            customer.RemoveCustomerState();
            if (customer.hasCountdown)
                customer.RemoveCountdown();
        }
    }
}

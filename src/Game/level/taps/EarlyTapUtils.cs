namespace Marrowick.Game;

/// <summary>Taps that come a moment too early. They wait instead of being lost.</summary>
public static class EarlyTapUtils
{
    /// <summary>Maximum seconds by which a tap is early. Guests think about an order no longer.</summary>
    private const float Moment = 2.5f;

    /// <summary>A countdown that has just ended takes effect later in the frame.</summary>
    private const float NextFrame = 0.001f;

    /// <summary>Returns how long the heroine has to wait beside a stop until her visit has an effect.</summary>
    /// <returns>0 if it has one now, or not soon.</returns>
    public static float GetSecondsUntilReady(GameEntity visitor, GameEntity stop, GameContext context)
    {
        if (StationUtils.IsBusy(stop))
            return GetShortRest(stop);
        return GameNodeUtils.FindFirst(stop, context, IsThinking) is { } customer
            && (CustomerPartyUtils.PartyOrderContainsHelperRequests(customer)
                || DeliveryUtils.WouldDeliverAnySupplyMomentarily(visitor, stop, context))
            ? GetShortRest(customer)
            : 0;
    }

    /// <summary>
    /// Returns whether a tap that needs no walk comes too early: one for an order that is taken from afar, for the pay of
    /// guests who are about to leave, or whose room is being cleaned, or for a free table while guests are walking up.
    /// </summary>
    public static bool IsTooEarly(GameEntity tapped, GameContext context) =>
        tapped.hasCustomerStation
        && (StationUtils.IsInState(tapped, StationState.ProcessingVacant)
            || IsForWhoeverIsWalkingUp(tapped, context)
            || GameNodeUtils.FoundAny(tapped, context, static entity => IsThinking(entity)
                ? CustomerStationUtils.HasRemoteOrder(entity)
                : CustomerUtils.IsFinishingLastRequest(entity) && GetShortRest(entity) > 0));

    private static bool IsForWhoeverIsWalkingUp(GameEntity table, GameContext context)
    {
        if (!CustomerStationUtils.IsOccupiable(table, context))
            return false;
        var parties = context.GetGroup(GameMatcher.CustomerParty).GetEntities();
        return Array.Exists(parties, CustomerUtils.IsInLineState) && CustomerUtils.GetMovableCustomer(parties) is null;
    }

    private static bool IsThinking(GameEntity entity) =>
        entity.hasCustomerParty && CustomerUtils.HasCustomerState(entity, CustomerState.ThinkingAboutRequest);

    private static float GetShortRest(GameEntity entity) => entity.hasCountdown
        ? CountdownSystem.GetTimeRemaining(entity) is <= Moment and var rest ? Math.Max(rest, NextFrame) : 0
        : NextFrame;
}

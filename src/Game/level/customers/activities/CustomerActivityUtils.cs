/*
 * Runs an activity from tap to return. A tap leads to StartActivity, which seats the party at the
 * station, shows the sign and either waits for the heroine or calls StartProcessing; EndActivity
 * brings the party back and lets waiting parties follow. The shared state is on the station's
 * component: customerEntityIds holds the parties that are there, nextCustomerEntityIds those that
 * were sent but found no room. A party must be removed from the first list before the next one is
 * started, since the check for space depends on it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Activities of guests away from their table. A tap on the table sends them off, and a sign keeps it reserved until
/// they return.
/// </summary>
public static class CustomerActivityUtils
{
    private const string RefusedSound = "event:/sfx/general_ui/tap_generic_negative_2";

    private static Group<GameEntity> StationsIn(GameContext context) => context.GetGroup(GameMatcher.ActivityStation);

    public static bool IsActivityState(CustomerState state) => state
        is CustomerState.SpaActivity or CustomerState.NightclubActivity or CustomerState.PhotoBoothActivityWaiting
        or CustomerState.PhotoBoothActivityProcessing or CustomerState.PlayingArcade;

    public static bool InActivityState(GameEntity? customer) =>
        IsActivityState(CustomerUtils.GetCustomerState(customer));

    /// <summary>Returns whether the party can end its activity.</summary>
    public static bool WouldEndActivity(GameEntity customer) => !customer.hasCountdown && InActivityState(customer);

    /// <summary>
    /// Only ids that still lead to an entity count as guests.
    /// </summary>
    public static bool HasCustomer(ActivityStationComponent activityStation, GameContext context) =>
        activityStation.customerEntityIds.Exists(id => context.GetEntityWithId(id) is not null);

    /// <summary>
    /// Sends guests who requested an activity there when their table is tapped, or the place itself. While others are
    /// there, they are next. The tap is consumed in any case.
    /// </summary>
    public static void ConsumeTappedIfAcknowledgeActivityRequests(
        List<GameEntity> entities, GameEntity[] playerEntities, GameEntity[] activityStations, GameContext context)
    {
        foreach (var tapped in entities)
        {
            // Without an attendant among the players, the tap stays set.
            if (!tapped.isTapped || !Array.Exists(playerEntities, static player => player.isAttendant))
                continue;
            var table = tapped;
            if (tapped.hasActivityStation)
            {
                // Where guests wait for the heroine, she goes to them.
                if (tapped.activityStation.waitsToProcess && HasCustomer(tapped.activityStation, context))
                    continue;
                // Cleared before the search, so that a refused tap on the station is used up as
                // well.
                tapped.isTapped = false;
                // A tap on the station is turned into a tap on the table that should go next, and
                // the steps below are the same for both.
                table = FindNextTable(tapped, context);
                if (table is null)
                {
                    StationUtils.Deny(tapped, "HelperNotNeeded");
                    continue;
                }
            }
            // A tapped table without a party or without a matching request keeps its tap, so an
            // ordinary tap is not swallowed here.
            if (CustomerUtils.FindFirstCustomer(table, context) is not { } customer
                || FindRequestedActivityStation(table, activityStations, context, out var request) is not { } station)
                continue;
            tapped.isTapped = false;
            // A party that is busy until a countdown ends uses up the tap but is not sent.
            if (CustomerUtils.IsInProcessingState(customer))
                continue;
            // Waiting makes sense only if somebody is there who will make room. A party of four at
            // an empty station with two slots is refused, because no departure would help it; if
            // guests are there, it is put in the queue instead.
            if (HasSpace(customer, station, context))
                StartActivity(customer, station, context);
            else if (HasCustomer(station.activityStation, context))
                Announce(customer, station.activityStation);
            else
                DisplayNotEnoughSpace(station, request);
        }
    }

    /// <summary>Returns the first station that offers a requested activity.</summary>
    public static GameEntity? FindRequestedActivityStation(
        GameEntity customerStation, GameEntity[] activityStations, GameContext context, out GameEntity? requestEntity)
    {
        // Set first, so that the early returns below leave it null.
        requestEntity = null;
        if (activityStations.Length == 0 || !DeliveryUtils.AnyCustomersWaitingForRequest(customerStation, context))
            return null;
        var requests = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(customerStation, context, requests);
        // The order of the array decides when several stations fit. A station matches by the
        // supply id it serves or, failing that, by an output among its children.
        foreach (var station in activityStations)
        {
            requestEntity =
                requests.Find(
                    request => EntitySupplyUtils.GetSupplyId(request) == station.activityStation.supplyIdToServe)
                ?? StationUtils.FindRequestedStationOutputInChildren(station, context, requests);
            if (requestEntity is not null)
                return station;
        }
        return null;
    }

    /// <param name="childOfStation">The table or one of its descendants.</param>
    public static GameEntity? FindRequestedActivityStationFromChild(GameEntity childOfStation, GameContext context) =>
        StationsIn(context) is { Count: > 0 } stations
        && GameNodeUtils.FindInParents(childOfStation, context, CustomerStationUtils.IsCustomerStation) is { } table
            ? FindRequestedActivityStation(table, stations.GetEntities(), context, out _)
            : null;

    /// <summary>
    /// Where one party reserves the whole station, free slots do not matter: it must have no entry
    /// at all. Otherwise three vacant slots take a party of three but not one of four.
    /// </summary>
    public static bool HasSpace(GameEntity customer, GameEntity activityStation, GameContext context) =>
        activityStation.activityStation.oneCustomerReservesAllTheSpace
            ? activityStation.activityStation.customerEntityIds.Count == 0
            : CustomerStationUtils.CountVacantSlots(activityStation, context)
                >= CustomerPartyUtils.CountMembers(customer, context);

    public static bool IsAnyoneAnnounced(GameContext context) =>
        Array.Exists(StationsIn(context).GetEntities(), static station => station.activityStation.nextCustomerEntityIds.Count > 0);

    /// <summary>Returns whether the party was sent to an activity and waits until there is room.</summary>
    public static bool IsAnnounced(GameEntity? customer, GameContext context)
    {
        // The queues hold ids, so an entity without one cannot be in them.
        if (customer is not { hasId: true })
            return false;
        foreach (var station in StationsIn(context).GetEntities())
        {
            // An entry counts only while the party still requests this activity. Outdated entries
            // stay in the queue until StartNext prunes it, so being in the list is not enough.
            if (station.activityStation.nextCustomerEntityIds.Contains(customer.id.value)
                && Requests(customer, station, context))
                return true;
        }
        return false;
    }

    /// <summary>
    /// A null request skips only the mark on the order; the message and the sound follow
    /// regardless.
    /// </summary>
    public static void DisplayNotEnoughSpace(GameEntity activityStation, GameEntity? requestEntity)
    {
        requestEntity?.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
        InGameNotificationUtils.Add(
            StringManager.Instance.GetString(activityStation.activityStation.notEnoughSpaceLocId), "HandsFull");
        AudioManager.Instance.PlaySound(RefusedSound);
    }

    /// <summary>
    /// Does not check for space itself; both callers here ask HasSpace first.
    /// </summary>
    public static void StartActivity(GameEntity customer, GameEntity activityStation, GameContext context)
    {
        PlaceCustomerAtActivity(customer, activityStation, context);
        PlaceAwaySign(activityStation, customer, context);
        // Without a wait, the activity begins at once and no player animation is involved.
        // Otherwise the station only calls for a tap, and StartProcessing is left to a later call.
        if (!activityStation.activityStation.waitsToProcess)
        {
            StartProcessing(activityStation, customer, context, playerAnimationEntity: null);
            return;
        }
        PlayNotifier(activityStation.activityStation, "CallToTap");
        ActivityStationAnimator.SetState(
            activityStation.activityStation.activityAnimator, ActivityState.Waiting, customer,
            wouldReenterState: false, playerAnimationEntity: null);
    }

    public static void PlaceCustomerAtActivity(GameEntity customer, GameEntity activityStation, GameContext context)
    {
        CustomerStationUtils.PositionPartyMembersAtAnySlot(customer, activityStation, context);
        SetActivityState(customer, activityStation, context);
        // From here on the station counts as occupied, for HasCustomer and for stations that one
        // party reserves.
        activityStation.activityStation.customerEntityIds.Add(customer.id.value);
        CustomerUtils.UpdateCustomerNotificationLocations(customer, activityStation, context);
    }

    public static void SetActivityState(GameEntity customer, GameEntity activityStation, GameContext context)
    {
        // The state comes from the output found below the station. If there is none, or its state
        // is not an activity, the party keeps the state it had.
        if (StationUtils.FindStationOutputInChildren(activityStation, context) is { characterState: var state }
            && IsActivityState(state))
            customer.ReplaceCustomerState(state);
    }

    /// <summary>Places the "away" sign where the order bubble was.</summary>
    public static void PlaceAwaySign(GameEntity activityStation, GameEntity customer, GameContext context)
    {
        // The sign is optional; a station without one skips this step.
        var sign = activityStation.activityStation.customerStationAwaySign;
        if (sign == null)
            return;
        var place = CustomerStationUtils.GetRequestLocationTransformInCousin(customer, context);
        if (place != null)
            TransformUtils.Copy(place, sign.Transform);
        // If no place for the order bubble is found, the sign is hidden instead of showing at its
        // previous position.
        SceneNodeView.SetActive(sign, place != null);
    }

    public static void HideAwaySign(GameEntity activityStation) =>
        SceneNodeView.SetActive(activityStation.activityStation.customerStationAwaySign, false);

    /// <param name="playerAnimationEntity">The heroine if she started the activity, otherwise null.</param>
    public static void StartProcessing(
        GameEntity activityStation, GameEntity customer, GameContext context, GameEntity? playerAnimationEntity)
    {
        var activity = activityStation.activityStation;
        // Ends the call to tap that StartActivity may have begun.
        PlayNotifier(activity, "None");
        TryAddInstantLoot(activityStation, customer, context);
        ProcessStationTimer(activityStation, customer);
        ActivityStationAnimator.SetState(
            activity.activityAnimator, ActivityState.Processing, customer, wouldReenterState: false,
            playerAnimationEntity);
        AudioUtils.PlayLoop(customer, activity.customerInteractionSfx, GameEntityLink.GetLinkedGameObject(customer));
    }

    /// <summary>Adds the payment, which is due before the activity begins.</summary>
    public static void TryAddInstantLoot(GameEntity activityStation, GameEntity customer, GameContext context)
    {
        // Every station configuration found is handled separately: each one that has a level
        // counts a use and may pay out.
        foreach (var station in GameNodeUtils.FindAlloc(activityStation, context, StationUtils.IsStationConfig))
        {
            if (StationUtils.GetStationLevel(station) is not { } level)
                continue;
            StationUtils.CountUse(station);
            var loot =
                CustomerLootUtils.TryAddInstantLoot(customer, context, level.instantCoins, level.instantHearts);
            var flyToUI = activityStation.activityStation.flyToUI;
            // The loot is null if none was added, and then there is nothing to redirect.
            if (flyToUI != null)
                loot?.ReplaceLootNotificationLocation(flyToUI);
        }
    }

    public static void ProcessStationTimer(GameEntity station, GameEntity customer)
    {
        var seconds = StationUtils.GetProcessingTimeForStation(station);
        if (customer.hasTimeRemaining)
            customer.RemoveTimeRemaining();
        // A processing time above 0 from the station comes first. If it is 0 and the activity's
        // own time is 8, the countdown is 8.
        customer.ReplaceCountdown(seconds > 0 ? seconds : station.activityStation.processingTime);
    }

    /// <summary>Returns the party to its table, where it continues with its next order.</summary>
    public static void EndActivity(GameEntity customer, GameContext context)
    {
        // Comes first, so that the place is already free when StartNext looks for space at the
        // end.
        RemoveCustomerEntityId(customer.id.value, context);
        var members = new List<GameEntity>();
        CustomerPartyUtils.FindPartyMembers(customer, context, members);
        CustomerStationUtils.ReturnToStation(members, context);
        // A party that is leaving gets no countdown event and so does not go on with another
        // order.
        if (CustomerUtils.IsInActiveState(customer))
        {
            // Trigger systems that wait for the end of a countdown.
            if (!customer.hasCountdown)
                customer.AddCountdown(0);
            // The component must exist to be removed, which is why one of 0 is added above when
            // the countdown has already gone.
            customer.RemoveCountdown();
        }
        AudioUtils.StopLoop(customer, 0);
        // Each station is tried, not just the one that was left, as the method does not keep track
        // of which one that was.
        foreach (var station in StationsIn(context).GetEntities())
            StartNext(station, context);
    }

    /// <summary>
    /// Searches all stations, so the caller need not know where the party was. Stations without the
    /// id are left untouched, and an unknown id changes nothing.
    /// </summary>
    public static void RemoveCustomerEntityId(int customerEntityId, GameContext context)
    {
        foreach (var station in StationsIn(context).GetEntities())
        {
            if (!station.activityStation.customerEntityIds.Remove(customerEntityId))
                continue;
            PlayNotifier(station.activityStation, "None");
            ActivityStationAnimator.SetState(
                station.activityStation.activityAnimator, ActivityState.Idle, context.GetEntityWithId(customerEntityId),
                wouldReenterState: false, playerAnimationEntity: null);
            HideAwaySign(station);
        }
    }

    /// <summary>Remembers that the party was sent there, so that it goes as soon as there is room.</summary>
    private static void Announce(GameEntity customer, ActivityStationComponent activity)
    {
        // A second tap does not queue the party twice and keeps its turn, but the message and the
        // sound are repeated.
        if (!activity.nextCustomerEntityIds.Contains(customer.id.value))
            activity.nextCustomerEntityIds.Add(customer.id.value);
        InGameNotificationUtils.Add(StringManager.Instance.GetString(activity.notEnoughSpaceLocId), "ComesNext");
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
    }

    private static void StartNext(GameEntity activityStation, GameContext context)
    {
        var next = activityStation.activityStation.nextCustomerEntityIds;
        // Parties that are gone or no longer request this activity lose their turn before the
        // first entry is read.
        next.RemoveAll(id =>
            context.GetEntityWithId(id) is not { } party || !Requests(party, activityStation, context));
        // The turn is strict: if the first party needs four slots and two are free, a party of two
        // behind it waits as well.
        if (next is not [var first, ..] || context.GetEntityWithId(first) is not { } customer
            || !HasSpace(customer, activityStation, context))
            return;
        // Taken out before it starts, so that the party is not both queued and present.
        next.RemoveAt(0);
        StartActivity(customer, activityStation, context);
    }

    /// <summary>Returns the table of the least patient party that wishes to go there and was not sent yet.</summary>
    private static GameEntity? FindNextTable(GameEntity activityStation, GameContext context)
    {
        // False sorts before true, so descending order puts parties that fit first; lower
        // happiness comes next, and the id settles ties. A party at 60 percent that fits goes
        // before one at 30 percent that does not. Parties queued at some station are left out.
        var party = context.GetGroup(GameMatcher.CustomerParty).GetEntities()
            .Where(party => Requests(party, activityStation, context) && !IsAnnounced(party, context))
            .OrderByDescending(party => HasSpace(party, activityStation, context))
            .ThenBy(party => EntityHappinessUtils.GetHappinessPercentForCustomer(party, context, 0))
            .ThenBy(static party => party.id.value)
            .FirstOrDefault();
        // Null when nobody qualifies, which the caller answers with a refusal.
        return party is null ? null : CustomerStationUtils.GetStation(party, context);
    }

    /// <summary>
    /// Passing just this station keeps another one that offers the same activity from being matched
    /// instead. A party that has moved on to an activity state is no longer waiting and so does not
    /// count.
    /// </summary>
    private static bool Requests(GameEntity party, GameEntity activityStation, GameContext context) =>
        CustomerUtils.IsWaitingForRequest(party) && CustomerStationUtils.GetStation(party, context) is { } table
        && FindRequestedActivityStation(table, [activityStation], context, out _) is not null;

    /// <summary>
    /// The notifier is optional, so callers need not check for it.
    /// </summary>
    private static void PlayNotifier(ActivityStationComponent activity, string state)
    {
        if (activity.tapNotifier != null)
            activity.tapNotifier.Play(state);
    }
}

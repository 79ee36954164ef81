using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains to the player why a visit at a table had no effect.</summary>
public static partial class CustomerStationUtils
{
    private const string OrderIsMissing = "HelperBringOrder";

    /// <summary>Maximum seconds between the clicks of a double click.</summary>
    private const float DoubleClick = 0.4f;

    /// <summary>Seconds after serving guests within which another visit needs no explanation.</summary>
    private const float JustServed = 1.5f;

    /// <summary>Seconds within which a visit may still be meant for a guest who has just taken the place himself.</summary>
    private const float LateHelp = 4;

    public static void RememberService(GameEntity station) =>
        (GameState.Of<LastService>().Station, GameState.Of<LastService>().Time) = (station, Runtime.Clock.GameTime);

    /// <summary>Remembers a place that a guest has taken without help.</summary>
    public static void RememberOwnChoice(GameEntity station) =>
        (GameState.Of<LastService>().OwnChoice, GameState.Of<LastService>().ChoiceTime) = (station, Runtime.Clock.GameTime);

    /// <summary>Returns whether a player could not see yet that a guest has taken the place without help.</summary>
    public static bool HasJustBeenChosen(GameEntity station) => GameState.Of<LastService>() is var last
        && last.OwnChoice == station && Runtime.Clock.GameTime < last.ChoiceTime + EarlyTapUtils.Reaction;

    /// <summary>Remembers a click for a visit.</summary>
    public static void RememberClick(GameEntity station)
    {
        var (last, now) = (GameState.Of<LastService>(), Runtime.Clock.GameTime);
        last.IsDoubleClick = last.Clicked == station && now < last.ClickTime + DoubleClick;
        (last.Clicked, last.ClickTime) = (station, now);
    }

    /// <summary>Returns whether the last click for a visit was the second one of a double click on this place.</summary>
    public static bool IsDoubleClick(GameEntity station) =>
        GameState.Of<LastService>() is { IsDoubleClick: true } last && last.Clicked == station;

    public static void ExplainUselessVisit(GameEntity visitor, GameEntity station, GameContext context)
    {
        var last = GameState.Of<LastService>();
        var wasJustServed = last.Station == station && Runtime.Clock.GameTime < last.Time + JustServed;
        if (wasJustServed || station.isEarlyTap || GetReason(station, context) is not { } reason)
            return;
        last.Refusing = station;
        station.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
        if (reason == HelperUtils.ServesHimself)
        {
            HelperUtils.PromiseToServe(context);
            return;
        }
        var wishes = FindWishes(station, context);
        HelperUtils.AddSpeechBubble(context, reason, [NameAll(wishes)]);
        if (reason == OrderIsMissing)
            ShowWhereToGet(wishes, station, context);
    }

    /// <summary>
    /// Returns whether a place is a table or room at which the heroine could do nothing now, apart from seating the next guests.
    /// </summary>
    public static bool IsUselessToVisit(GameEntity place, GameContext context) =>
        IsCustomerStation(place) && GetReason(place, context) switch
        {
            null => false,
            // She may be about to fetch it.
            OrderIsMissing => context.GetGroup(GameMatcher.PlayerAvatar).First is { hasDestination2D: false } heroine
                && !DeliveryUtils.WouldDeliverAnySupplyMomentarily(heroine, place, context),
            _ => true,
        };

    /// <summary>
    /// Ends an explanation that is no longer true: the guests order now, or the heroine carries something that they ordered.
    /// </summary>
    public static void EndExplanation(GameEntity? station, GameContext context)
    {
        var last = GameState.Of<LastService>();
        if (station is null || last.Refusing != station)
            return;
        last.Refusing = null;
        foreach (var reason in new[] { "HelperStillChoosing", "HelperStillBusy", OrderIsMissing })
            HelperUtils.HideSpeechBubble(context, reason);
    }

    /// <summary>Lets the helper say what guests are waiting for, unless they only have to be sent there.</summary>
    public static bool TryToNameOrder(GameEntity station, GameContext context)
    {
        var wishes = FindWishes(station, context);
        if (wishes.Count == 0 || wishes.Exists(static wish => wish.characterState != CustomerState.None))
            return false;
        GameState.Of<LastService>().Refusing = station;
        HelperUtils.AddSpeechBubble(context, OrderIsMissing, [NameAll(wishes)]);
        ShowWhereToGet(wishes, station, context);
        return true;
    }

    /// <summary>
    /// Lets the first thing that the heroine does not have yet hop in the order, and the place where she gets it.
    /// </summary>
    private static void ShowWhereToGet(List<Supply> wishes, GameEntity table, GameContext context)
    {
        var held = EntitySupplyUtils.GetSupplyIds(
            ContainerUtils.GetOccupants(context.GetGroup(GameMatcher.PlayerAvatar).First!, context));
        if (wishes.Find(wish => !held.Contains(wish.id)) is { } missing)
            OnIngredientMissingEvent.Post(missing.id, table);
    }

    private static string? GetReason(GameEntity station, GameContext context)
    {
        var party = GameNodeUtils.FindFirst(station, context, CustomerPartyUtils.HasCustomerParty);
        if (party is null)
        {
            // After closing time nobody comes any more.
            if (!StationUtils.IsInState(station, StationState.Vacant)
                || context.GetGroup(GameMatcher.LevelTimerEnded).Count > 0)
                return null;
            // The first in line may still be on the way to the front.
            var isSomebodyComing =
                context.GetGroup(GameMatcher.CustomerState).GetEntities().Any(CustomerUtils.IsInLineState);
            if (isSomebodyComing)
                return "HelperFirstCustomer";
            var haveAllCome = context.hasCustomerCounter && context.customerCounter.value >= LevelStateUtils.NumParties;
            return haveAllCome ? "HelperNobodyLeftToSeat" : "HelperNobodyToSeat";
        }
        if (GameState.Of<LastService>() is var last && last.OwnChoice == station
            && Runtime.Clock.GameTime < last.ChoiceTime + LateHelp)
            return AutoOccupyAbilitySystem.Explanation;
        // The player may have wanted the place for somebody else.
        if (CustomerUtils.HasCustomerState(party, CustomerState.ThinkingAboutRequest))
            return party.isAutoOccupyAbility ? AutoOccupyAbilitySystem.Explanation : "HelperStillChoosing";
        if (CustomerUtils.IsInProcessingState(party))
            return "HelperStillBusy";
        return !CustomerUtils.IsWaitingForRequest(party) ? null
            : FindWishes(station, context).Count > 0 ? OrderIsMissing
            : HelperUtils.ServesHimself;
    }

    /// <summary>Returns everything that the guests are waiting for, except what the cook serves himself.</summary>
    private static List<Supply> FindWishes(GameEntity station, GameContext context)
    {
        var requests = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(station, context, requests);
        return [.. requests.Select(SupplyUtils.GetConfig).OfType<Supply>().Where(static wish => !wish.isAutoServe)];
    }

    private static string NameAll(IEnumerable<Supply> wishes) => string.Join(
        ", ", wishes.Select(static wish => StringManager.Instance.GetString(wish.locIdName)).Distinct());

    private sealed class LastService
    {
        public GameEntity? Station { get; set; }

        public double Time { get; set; }

        public GameEntity? Clicked { get; set; }

        public double ClickTime { get; set; }

        public bool IsDoubleClick { get; set; }

        /// <summary>The place that a guest has last taken without help.</summary>
        public GameEntity? OwnChoice { get; set; }

        public double ChoiceTime { get; set; }

        /// <summary>The last table at which a visit had no effect.</summary>
        public GameEntity? Refusing { get; set; }
    }
}

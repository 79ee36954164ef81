namespace Marrowick.Server;

/// <summary>
/// Weekly delivery: a van that comes on the seventh day. On each earlier day the player picks a gift, and the van
/// brings them all. Missed gifts can be bought. The van waits until it is opened.
/// </summary>
internal static class Deliveries
{
    public const int Unlock = 22;

    /// <summary>Number of the day on which the van arrives.</summary>
    private const int LastDay = 7;

    private const int MillisecondsPerMinute = 60_000;
    private const int MinutesPerDay = 24 * 60;

    /// <summary>Grace period after midnight for picking a gift, in milliseconds.</summary>
    private const long TimeToPick = 10 * MillisecondsPerMinute;

    [AddsTo(AnswerPart.Player)]
    public static object? Describe(Turn turn) =>
        Read(turn) is { } state ? new { DailyDeliveryCurrent = state } : null;

    [Call("game/daily/delivery/update")]
    public static DeliveryAnswer Update(Turn turn) => new(Read(turn), []);

    /// <summary>Returns the current state, and starts a new cycle if due.</summary>
    [Call("game/daily/delivery/show")]
    public static DeliveryAnswer Show(Turn turn) => Update(turn);

    /// <summary>Picks today's gift. Repeated calls return the current state.</summary>
    [Call("game/daily/delivery/claim")]
    public static DeliveryAnswer Pick(Turn turn, PickRequest request)
    {
        if (turn.State<DeliveryState>().Current is not { } cycle)
            throw new RefusedException("there is no delivery");
        if (cycle.ClosedOn is not null || cycle.DaysPicked.Contains(request.Day))
            return Update(turn);
        if (request.Day is < 1 or >= LastDay
            || request.Day != DayAt(cycle, turn.Now) && request.Day != DayAt(cycle, turn.Now - TimeToPick))
            throw new RefusedException($"it is not day {request.Day} of the delivery");
        if (request.RewardIndex != cycle.DaysPicked.Count)
            throw new RefusedException($"gift {request.RewardIndex} is not the next one");
        cycle.DaysPicked.Add(request.Day);
        return Update(turn);
    }

    /// <summary>Pays once. Repeated calls return the current state.</summary>
    [Call("game/daily/delivery/collect")]
    public static DeliveryAnswer Collect(Turn turn, CollectRequest request)
    {
        // A player without any gift starts a new cycle on that day.
        Read(turn);
        if (turn.State<DeliveryState>().Current is not { ClosedOn: null } cycle)
            return Update(turn);
        var isThere = DayAt(cycle, turn.Now) == LastDay || DayAt(cycle, turn.Now - Calendar.Grace) == LastDay;
        if (request.Late ? DayAt(cycle, turn.Now) <= LastDay : !isThere)
            throw new RefusedException("the van is not there");

        var (picked, prices) = (cycle.DaysPicked.Count, turn.Rules.Get<DeliveryTable>().Constants);
        if (request.Late)
            Pay(prices.DailyDeliveryLateDeliveryCostId);
        else if (request.CollectAll && picked < cycle.Gifts.Length)
            Pay(prices.FindCostOfAll(cycle.Gifts.Length - picked));
        turn.Grant(request.CollectAll && !request.Late ? cycle.Gifts : cycle.Gifts.Take(picked));
        cycle.ClosedOn = Calendar.DayOf(turn.Now);
        return new DeliveryAnswer(Read(turn), turn.Granted);

        void Pay(int costId) => turn.Pay(turn.Rules.Get<CostTable>().Find(costId));
    }

    /// <summary>Dismisses the van without the missed gifts.</summary>
    [Call("game/daily/delivery/reject")]
    public static DeliveryAnswer SendAway(Turn turn)
    {
        if (turn.State<DeliveryState>().Current is { ClosedOn: null } cycle && DayAt(cycle, turn.Now) > LastDay)
            cycle.ClosedOn = Calendar.DayOf(turn.Now);
        return Update(turn);
    }

    /// <summary>Returns the current cycle, and starts a new one if due. Null before the first.</summary>
    private static DeliveryClient? Read(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, Unlock))
            return null;
        var state = turn.State<DeliveryState>();
        if (state.Current is null || state.Current.ClosedOn < Calendar.DayOf(turn.Now)
            || state.Current.DaysPicked.Count == 0 && DayAt(state.Current, turn.Now) >= LastDay)
            state.Current = Begin(turn);
        var cycle = state.Current;
        var today = DayAt(cycle, turn.Now);
        return new DeliveryClient(
            LastDay,
            today,
            MinutesUntil(today + 1),
            MinutesUntil(Math.Max(LastDay, today + 1)),
            MinutesPerDay,
            cycle.Gifts,
            cycle.DaysPicked,
            cycle.ClosedOn is not null);

        // The game expects 0 for past times.
        int MinutesUntil(int day)
        {
            var left = Calendar.StartOfDay(cycle.FirstDay + day - 1) - turn.Now;
            return (int)((left + MillisecondsPerMinute - 1) / MillisecondsPerMinute);
        }
    }

    private static DeliveryState.Cycle Begin(Turn turn)
    {
        var gifts = turn.Rules.Get<DeliveryTable>().WeeklyDelivery.Gifts.ToList();
        var ordered = new List<ItemQuantity>();
        while (gifts.Count > 0)
        {
            ordered.Add(Chance.Pick(turn, gifts, _ => 1));
            gifts.Remove(ordered[^1]);
        }
        return new DeliveryState.Cycle { FirstDay = Calendar.DayOf(turn.Now), Gifts = [.. ordered] };
    }

    /// <summary>Day of the cycle, from 1.</summary>
    private static int DayAt(DeliveryState.Cycle cycle, long moment) =>
        (int)(Calendar.DayOf(moment) - cycle.FirstDay) + 1;

    internal sealed record PickRequest(int Day, int RewardIndex);

    internal sealed record CollectRequest(bool CollectAll, bool Late);

    /// <param name="CurrentDeliveryState">Null before the feature is unlocked.</param>
    internal sealed record DeliveryAnswer(DeliveryClient? CurrentDeliveryState, ItemQuantity[] RewardsGranted);

    /// <summary>State of the delivery as sent to the game.</summary>
    internal sealed record DeliveryClient(
        int DayCount,
        int CurrentDay,
        int MinutesUntilNextDay,
        int MinutesUntilDelivery,
        int MinutesPerDay,
        ItemQuantity[] OrderedRewards,
        IReadOnlyList<int> DaysClaimed,
        bool IsCollected);
}

/*
 * Lets the game view, swap and collect a player's daily goals, and gives developers calls to list,
 * set, advance and reset them. Calls that name a sort get its set from Find, which opens it
 * through DailyGoals and so creates today's set when there is none. Checks come before payment,
 * swaps and rewards, and a failed one throws a RefusedException. Goals are collected one at a time
 * in their order, and the reward for the whole set comes last. DescribeNews works apart from these
 * calls and reports the goals held in GoalState.News.
 */
namespace Marrowick.Server;

/// <summary>Calls to view, swap and collect daily goals.</summary>
internal static class GoalCalls
{
    /// <summary>Goal number that stands for the whole set.</summary>
    private const int WholeSet = 0;

    [Call("game/daily/goals/all")]
    public static AllAnswer ShowAll(Turn turn)
    {
        // A sort that is still locked yields null for both its goals and its price, without
        // affecting the other sort.
        var (goals, cost) = Read(DailyGoals.Open(turn));
        var (kitchenGoals, kitchenCost) = Read(DailyGoals.Open(turn, DailyGoals.Kitchen));
        return new AllAnswer(goals, cost, kitchenGoals, kitchenCost);

        (GoalSetAnswer?, ItemQuantity[]?) Read(GoalState.GoalSet? set) =>
            set is null ? (null, null) : (GoalSetAnswer.Read(turn, set), DailyGoals.FindSwapCost(turn, set));
    }

    [Call("game/daily/goals/swap")]
    public static SwapAnswer Swap(Turn turn, SwapRequest request)
    {
        var set = Find(turn, request.VenueType);
        // The pattern fails for a missing current goal as well as for a reached one, so a swap
        // cannot discard a reward that is ready to collect.
        if (set.Current is not { IsComplete: false })
            throw new RefusedException("there is no goal to swap");
        // Swapped holds goal numbers, not indexes, so each place in the set can be swapped once:
        // index 1 is stored as 2. DailyGoals.Swap also needs another type to pick from, which
        // CanSwap ensures.
        if (set.Swapped.Contains(set.CurrentIndex + 1) || !DailyGoals.CanSwap(turn, set))
            throw new RefusedException("this goal has to stay");
        // Read the price before swapping, because Swap adds to set.Swapped, whose count selects
        // the price. With three prices, the first swap costs entry 0 and the answer then announces
        // entry 1; from the third swap on it stays at entry 2.
        var cost = DailyGoals.FindSwapCost(turn, set);
        turn.Pay(cost);
        DailyGoals.Swap(turn, set);
        return new SwapAnswer(GoalSetAnswer.Read(turn, set), DailyGoals.FindSwapCost(turn, set), cost);
    }

    /// <summary>Repeated calls return the current state without a reward.</summary>
    [Call("game/daily/goals/collect")]
    public static CollectAnswer Collect(Turn turn, CollectRequest request)
    {
        var set = Find(turn, request.VenueType);
        if (request.Goal == WholeSet)
            CollectSet(turn, set);
        else
            CollectGoal(turn, set, request.Goal);
        // Numbers start at 1, so goal 2 is at index 1. CollectGoal has already refused numbers
        // that no goal has, which keeps this index in range.
        var reward = request.Goal == WholeSet ? set.RewardId : set.Goals[request.Goal - 1].RewardId;
        return new CollectAnswer(
            GoalSetAnswer.Read(turn, set),
            DailyGoals.FindSwapCost(turn, set),
            Rewards.Describe(turn, reward)!,
            turn.Granted);
    }

    [Call("cheats/daily/goals/advance")]
    public static CheatAnswer Advance(Turn turn, AdvanceRequest request)
    {
        var set = Find(turn, request.VenueType);
        var goal = set.Goals.Find(goal => goal.Number == request.GoalNumber)
            ?? throw new RefusedException($"there is no goal {request.GoalNumber}");
        // Adding as long keeps a huge amount from overflowing. The lower bound is the present
        // progress, so negative amounts change nothing: at 3 of 5, adding 10 gives 5 and adding -2
        // leaves 3.
        goal.Progress = (int)Math.Clamp((long)goal.Progress + request.ProgressToAdd, goal.Progress, goal.Wish.Target);
        return new CheatAnswer(GoalSetAnswer.Read(turn, set), DailyGoals.FindSwapCost(turn, set));
    }

    [Call("cheats/daily/goals/reset")]
    public static CheatAnswer Reset(Turn turn, SwapRequest request)
    {
        // The first Find may create a set just to have it removed; the second then has to make a
        // new one. Deeds remembered for today survive this, so new standard goals may begin with
        // progress.
        turn.State<GoalState>().Sets.Remove(Find(turn, request.VenueType));
        var set = Find(turn, request.VenueType);
        return new CheatAnswer(GoalSetAnswer.Read(turn, set), DailyGoals.FindSwapCost(turn, set));
    }

    /// <summary>All possible goals, for developers.</summary>
    [Call("cheats/daily/goals")]
    public static ListAnswer List(Turn turn)
    {
        var table = turn.Rules.Get<GoalTable>();
        // Ids are positions in this joined list, counted from 1, with standard types first. With
        // ten standard types, the first kitchen type has id 11, so adding a standard type shifts
        // the kitchen ids.
        var targets = table.DailyGoals.Targets.Select(static target => (Target: target, Sort: DailyGoals.Standard))
            .Concat(table.KitchenGoals.Targets.Select(static target => (Target: target, Sort: DailyGoals.Kitchen)));
        return new([.. targets.Select(static (entry, index) =>
            new ListedGoal(index + 1, entry.Target.Key, entry.Sort, 0, entry.Target.Value))]);
    }

    /// <summary>Replaces the current goal. For developers.</summary>
    [Call("cheats/daily/goals/set")]
    public static void Set(Turn turn, SetRequest request)
    {
        var listed = Array.Find(List(turn).Configs, goal => goal.Id == request.ConfigId)
            ?? throw new RefusedException($"there is no goal {request.ConfigId}");
        var set = Find(turn, listed.VenueType);
        // Replace writes at CurrentIndex, which lies past the last goal once all are collected.
        // Unlike a swap, this neither costs anything nor marks the place as swapped.
        if (set.Current is null)
            throw new RefusedException("all goals of today are collected");
        DailyGoals.Replace(turn, set, listed.Type);
    }

    /// <summary>Adds changed goals to any answer, since every call can advance them.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn)
    {
        // Going through the sets drops changed goals that have since been swapped out or settled.
        var state = turn.State<GoalState>();
        var news = state.Sets
            .SelectMany(set => set.Goals.Where(state.News.Contains).Select(goal => GoalAnswer.Read(turn, set, goal)))
            .ToArray();
        return news.Length == 0 ? null : new { Goals = news };
    }

    private static void CollectGoal(Turn turn, GoalState.GoalSet set, int number)
    {
        var goal = set.Goals.Find(goal => goal.Number == number)
            ?? throw new RefusedException($"there is no goal {number}");
        if (goal.IsClaimed)
            return;
        if (goal != set.Current || !goal.IsComplete)
        {
            // A new day's set reuses the same numbers. If yesterday's goal 2 went out by letter
            // and today's is not reached, a request for 2 ends quietly instead of being refused.
            if (WasSent(turn, number))
                return;
            throw new RefusedException($"goal {number} is not reached");
        }
        goal.IsClaimed = true;
        // Moving the index makes the next goal current, and so the next that can be collected.
        set.CurrentIndex++;
        turn.Grant(Rewards.ById(goal.RewardId));
    }

    private static void CollectSet(Turn turn, GoalState.GoalSet set)
    {
        if (set.IsClaimed)
            return;
        // Reached goals are not enough here: each one has to be collected first.
        if (!set.Goals.TrueForAll(static goal => goal.IsClaimed))
        {
            if (WasSent(turn, WholeSet))
                return;
            throw new RefusedException("some goals are not collected");
        }
        // Settle counts and rewards a set only while this is false, so setting it keeps the set
        // from being counted or paid twice.
        set.IsClaimed = true;
        DailyGoals.CountAsFinished(turn, set);
        turn.Grant(Rewards.ById(set.RewardId));
    }

    /// <summary>After midnight, the game may ask for rewards of yesterday that were already sent by letter.</summary>
    private static bool WasSent(Turn turn, int number) => turn.State<GoalState>().SentByLetter.Contains(number);

    /// <summary>Today's goals. After midnight, rewards of the old ones were sent by letter.</summary>
    private static GoalState.GoalSet Find(Turn turn, string sort) =>
        (sort is DailyGoals.Standard or DailyGoals.Kitchen ? DailyGoals.Open(turn, sort) : null)
        ?? throw new RefusedException($"there are no {sort} goals");

    internal sealed record SwapRequest(string VenueType);

    /// <summary>
    /// Goal is 0 for the whole set, otherwise a goal number from 1.
    /// </summary>
    internal sealed record CollectRequest(string VenueType, int Goal);

    internal sealed record AdvanceRequest(string VenueType, int GoalNumber, int ProgressToAdd);

    internal sealed record SetRequest(int ConfigId);

    internal sealed record AllAnswer(
        GoalSetAnswer? DailyGoals,
        ItemQuantity[]? DailyGoalsNextSwapCost,
        GoalSetAnswer? CookingDailyGoals,
        ItemQuantity[]? CookingDailyGoalsNextSwapCost);

    internal sealed record SwapAnswer(GoalSetAnswer Goals, ItemQuantity[] NextSwapCost, ItemQuantity[] Costs);

    internal sealed record CollectAnswer(
        GoalSetAnswer Goals, ItemQuantity[] NextSwapCost, RewardAnswer RewardDefinition, ItemQuantity[] Rewards);

    internal sealed record CheatAnswer(GoalSetAnswer Goals, ItemQuantity[] NextSwapCost);

    internal sealed record ListAnswer(ListedGoal[] Configs);

    /// <param name="Goal">Required amount.</param>
    internal sealed record ListedGoal(int Id, string Type, string VenueType, int RefId, int Goal);
}

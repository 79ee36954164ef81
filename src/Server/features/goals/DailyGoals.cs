namespace Marrowick.Server;

/// <summary>Three small tasks a day, with a reward for each and one for all.</summary>
internal static class DailyGoals
{
    public const string Standard = "standard";
    public const string Kitchen = "cooking";

    // Ids in the table of feature unlocks.
    private const int Feature = 14;
    private const int DrawnGoals = 15;
    private const int KitchenFeature = 28;

    private const string TrialName = "goal";

    /// <summary>Returns today's goals, and creates them if needed.</summary>
    /// <returns>Null while the feature is locked.</returns>
    public static GoalState.GoalSet? Open(Turn turn, string sort = Standard)
    {
        if (!Inventory.HasUnlocked(turn, sort == Kitchen ? KitchenFeature : Feature))
            return null;
        var state = turn.State<GoalState>();
        if (state.Find(sort) is { } known)
        {
            FollowStory(turn);
            return known;
        }
        var set = sort == Kitchen ? MakeKitchenSet(turn) : MakeSet(turn);
        state.Sets.Add(set);
        Runs.Join(turn, set.Run);
        return set;
    }

    /// <summary>Also counts for coming goals: players expect that everything they do on a day counts for it.</summary>
    /// <param name="count">Returns by how much the player's action advances the goal.</param>
    /// <param name="isForKitchens">False for what was done elsewhere and does not count there.</param>
    public static void Count(Turn turn, Func<GoalTable.Wish, int> count, bool isForKitchens = true)
    {
        var state = turn.State<GoalState>();
        RememberDone(turn, count);
        foreach (var set in state.Sets.Where(set => isForKitchens || set.Sort != Kitchen))
        {
            var changed = new List<GoalState.Goal>();
            foreach (var goal in set.Goals.Skip(set.CurrentIndex))
            {
                if (goal.IsComplete || count(goal.Wish) is not (> 0 and var more))
                    continue;
                goal.Progress = (int)Math.Min((long)goal.Progress + more, goal.Wish.Target);
                changed.Add(goal);
            }
            // A goal that is reached reveals the progress of the next.
            if (set.Shown.Any(changed.Contains))
                state.News.UnionWith(set.Shown);
        }
    }

    /// <summary>
    /// Changes what coming goals are about if the player's next level does not have it, such as a dish of the last
    /// chapter. The current one stays as the player knows it, and so do those that are already reached.
    /// </summary>
    public static void FollowStory(Turn turn)
    {
        var state = turn.State<GoalState>();
        if (state.Find(Standard) is not { } set)
            return;
        ReplaceHopeless(turn, set);
        foreach (var goal in set.Goals.Skip(set.CurrentIndex + 1))
        {
            var wish = MakeServed(turn, goal.Wish);
            if (wish == goal.Wish || goal.IsComplete)
                continue;
            Begin(turn, goal, wish);
            state.News.Add(goal);
        }
    }

    /// <summary>Keeps what was done today for goals that appear after it, whatever they may be about.</summary>
    private static void RememberDone(Turn turn, Func<GoalTable.Wish, int> count)
    {
        var done = FindDoneToday(turn).Counts;
        foreach (var type in turn.Rules.Get<GoalTable>().DailyGoals.Targets.Keys)
        {
            foreach (var id in FindSubjects(turn.Rules, type).Prepend(0))
            {
                var wish = new GoalTable.Wish(type, 1, id);
                if (count(wish) is > 0 and var more)
                    done[KeyOf(wish)] = done.GetValueOrDefault(KeyOf(wish)) + more;
            }
        }
    }

    /// <summary>Returns the ids of all that goals of this type can be about.</summary>
    private static IEnumerable<int> FindSubjects(Rules rules, string type) => type switch
    {
        "serveSupply" => rules.Get<PartyTable>().Supplies.Select(static supply => supply.Id),
        "serveCharacter" => rules.Get<PartyTable>().Characters.Select(static guest => guest.Id),
        "earnCoinsInVenue" => rules.Get<LevelTable>().Venues.Select(static venue => venue.Id),
        "useBoost" or "usePercentOfBoost" or "usePercentOfPreGameBoost" or "usePercentOfMicroBoost" =>
            rules.Get<BoostTable>().Boosts.Select(static boost => boost.Id),
        _ => [],
    };

    private static string KeyOf(GoalTable.Wish wish) => wish.RefId == 0 ? wish.Type : $"{wish.Type} {wish.RefId}";

    private static GoalState.DoneToday FindDoneToday(Turn turn)
    {
        var state = turn.State<GoalState>();
        var today = Calendar.RunAround(RunKind.DailyGoals, turn.Now);
        return state.Done.Run == today ? state.Done : state.Done = new() { Run = today };
    }

    /// <summary>
    /// Begins a new goal with what the player did earlier on the same day. Where that was already enough, it asks for more:
    /// for the next multiple of its target.
    /// </summary>
    private static void Begin(Turn turn, GoalState.Goal goal, GoalTable.Wish wish)
    {
        var done = FindDoneToday(turn).Counts.GetValueOrDefault(KeyOf(wish));
        (goal.Wish, goal.Progress) = (wish with { Target = (done / wish.Target + 1) * wish.Target }, done);
    }

    /// <summary>Replaces goals to buy something once the player has everything.</summary>
    private static void ReplaceHopeless(Turn turn, GoalState.GoalSet set)
    {
        var offers = new GoalOffers(turn);
        foreach (var goal in set.Goals.Skip(set.CurrentIndex))
        {
            if (goal.IsComplete || offers.IsLeft(goal.Wish) || FindOtherTypes(turn, set) is not { Length: > 0 } others)
                continue;
            Begin(turn, goal, offers.Make(Chance.Pick(turn, others, static _ => 1)));
            turn.State<GoalState>().News.Add(goal);
        }
    }

    /// <summary>Price of the next swap.</summary>
    public static ItemQuantity[] FindSwapCost(Turn turn, GoalState.GoalSet set)
    {
        var costs = turn.Rules.Get<GoalTable>().DailyGoals.SwapCostIds;
        return turn.Rules.Get<CostTable>().Find(costs[Math.Min(set.Swapped.Count, costs.Length - 1)]);
    }

    public static bool CanSwap(Turn turn, GoalState.GoalSet set) => FindOtherTypes(turn, set).Length > 0;

    /// <summary>Replaces the current goal with another one.</summary>
    public static void Swap(Turn turn, GoalState.GoalSet set)
    {
        set.Swapped.Add(set.CurrentIndex + 1);
        Replace(turn, set, Chance.Pick(turn, FindOtherTypes(turn, set), static _ => 1));
    }

    public static void Replace(Turn turn, GoalState.GoalSet set, string type)
    {
        var table = turn.Rules.Get<GoalTable>();
        set.Goals[set.CurrentIndex] = set.Sort == Kitchen
            ? MakeGoal(table.KitchenGoals.RewardIds, new KitchenGoals(turn).Make(type), set.CurrentIndex)
            : StartGoal(turn, new GoalOffers(turn).Make(type), set.CurrentIndex);
    }

    /// <summary>Sends uncollected rewards by letter.</summary>
    [Settles(RunKind.DailyGoals)]
    public static void Settle(Turn turn, Run run)
    {
        var state = turn.State<GoalState>();
        foreach (var set in state.Sets.FindAll(set => set.Run == run))
        {
            state.Sets.Remove(set);
            var due = set.Goals.Where(goal => goal is { IsComplete: true, IsClaimed: false })
                .ToDictionary(goal => goal.Number, goal => goal.RewardId);
            if (!set.IsClaimed && set.Goals.TrueForAll(goal => goal.IsComplete))
            {
                due.Add(0, set.RewardId);
                CountAsFinished(turn, set);
            }
            state.SentByLetter = [.. due.Keys];
            Inbox.SendLeftBehind(
                turn, set.Sort == Kitchen ? "cooking:title" : "DailyGoalsSlot:Title", due.Values.SelectMany(id => Rewards.Open(turn, Rewards.ById(id))));
        }
    }

    /// <summary>Counts completed sets, as every few sets pay more. Those of kitchens do not count.</summary>
    public static void CountAsFinished(Turn turn, GoalState.GoalSet set)
    {
        if (set.Sort == Standard)
            turn.State<GoalState>().SetsFinished++;
    }

    private static GoalState.GoalSet MakeSet(Turn turn)
    {
        var rules = turn.Rules.Get<GoalTable>().DailyGoals;
        return new GoalState.GoalSet
        {
            Sort = Standard,
            Run = Calendar.RunAround(RunKind.DailyGoals, turn.Now),
            Goals = [.. ChooseWishes(turn, rules).Select((wish, index) => StartGoal(turn, MakeServed(turn, wish), index))],
            RewardId = (turn.State<GoalState>().SetsFinished + 1) % rules.SetsPerBestReward == 0
                ? rules.BestSetRewardId
                : rules.SetRewardId,
        };
    }

    private static GoalState.Goal StartGoal(Turn turn, GoalTable.Wish wish, int index)
    {
        var goal = MakeGoal(turn.Rules.Get<GoalTable>().DailyGoals.RewardIds, wish, index);
        Begin(turn, goal, wish);
        return goal;
    }

    private static GoalState.GoalSet MakeKitchenSet(Turn turn)
    {
        var rules = turn.Rules.Get<GoalTable>().KitchenGoals;
        return new GoalState.GoalSet
        {
            Sort = Kitchen,
            Run = Calendar.CookingGoalsAt(turn.Now),
            Goals = [.. new KitchenGoals(turn).Draw().Select((wish, index) => MakeGoal(rules.RewardIds, wish, index))],
            RewardId = rules.SetRewardId,
        };
    }

    private static GoalState.Goal MakeGoal(int[] rewardIds, GoalTable.Wish wish, int index) =>
        new() { Number = index + 1, Wish = wish, RewardId = rewardIds[index] };

    /// <summary>Quick play chooses its levels by the goals instead.</summary>
    private static GoalTable.Wish MakeServed(Turn turn, GoalTable.Wish wish)
    {
        if (wish.RefId == 0 || QuickPlay.Find(turn) is not null)
            return wish;
        var offers = new GoalOffers(turn);
        // What was done today may have raised the target, but was about something else.
        return !offers.IsServedOn(wish) && offers.Draw(wish.Type) is { } other
            ? wish with { RefId = other.RefId, Target = Math.Min(wish.Target, other.Target) }
            : wish;
    }

    private static GoalTable.Wish[] ChooseWishes(Turn turn, GoalTable.Rules rules)
    {
        var offers = new GoalOffers(turn);
        if (turn.Trial is { Name: TrialName } trial)
            return [offers.Make(trial.Value), .. rules.First.Where(wish => wish.Type != trial.Value).Take(2)];
        if (!Inventory.HasUnlocked(turn, DrawnGoals))
            return rules.First;
        var types = offers.FindTypes().ToList();
        var drawn = new GoalTable.Wish[rules.RewardIds.Length];
        for (var i = 0; i < drawn.Length; i++)
        {
            var type = Chance.Pick(turn, types, static _ => 1);
            types.Remove(type);
            drawn[i] = offers.Make(type);
        }
        return drawn;
    }

    /// <summary>Types that the set does not contain and that are possible now.</summary>
    private static string[] FindOtherTypes(Turn turn, GoalState.GoalSet set)
    {
        var types = set.Sort == Kitchen ? new KitchenGoals(turn).FindTypes() : new GoalOffers(turn).FindTypes();
        return [.. types.Except(set.Goals.Select(goal => goal.Wish.Type))];
    }
}

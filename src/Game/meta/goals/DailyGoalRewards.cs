namespace Marrowick.Game;

/// <summary>Collects the rewards of daily goals, and shows them in one window.</summary>
internal static class DailyGoalRewards
{
    private static DailyGoalsManager Goals => DailyGoalsManager.Instance;

    /// <summary>Returns the number of the next reward that is due: a goal's, or else that of the whole set.</summary>
    public static int? FindNext(DailyGoalSet? set) =>
        set is null || set.IsEmpty() ? null
        : set.goals.Take(set.currentGoalIndex + 1).FirstOrDefault(static goal => goal.HasUnclaimedRewards()) is { } goal
            ? goal.number
        : set.IsComplete() && !set.claimed ? DailyGoalSet.META_GOAL_NUMBER
        : null;

    /// <param name="onDone">
    /// Always called, when the player has seen the rewards. Receives whether there were any.
    /// </param>
    public static void CollectAll(DailyGoalSet.Type type, Action<bool> onDone) =>
        Collect(type, earned => Show(earned, onDone));

    /// <summary>Collects the rewards without showing them.</summary>
    /// <param name="onDone">Always called.</param>
    public static void Collect(DailyGoalSet.Type type, Action<IReadOnlyList<Earned>> onDone) => Collect(type, [], onDone);

    /// <summary>Loads the window for <see cref="Show"/>, so that it opens at once.</summary>
    /// <param name="onDone">Always called; at once when there is nothing to show.</param>
    public static void LoadWindow(IReadOnlyList<Earned> earned, Action onDone)
    {
        if (earned.Any(static reward => reward.Items.Count > 0))
            SceneUtils.LoadAhead(
                SceneUtils.DeterminePigQuality(GetDefinitions(earned)) == StaticConfig.QualityType.kUndefined
                    ? ScenePaths.kRewardsModal
                    : ScenePaths.kPigOpenModal,
                withTextures: true, onDone);
        else
            onDone();
    }

    /// <inheritdoc cref="CollectAll"/>
    public static void Show(IReadOnlyList<Earned> earned, Action<bool> onDone) => SceneUtils.DisplayPigOrRewardsModal(
        GetDefinitions(earned),
        [.. earned.SelectMany(static reward => reward.Items)],
        () => onDone(earned.Count > 0),
        // Without the amounts, to which the sums below would seem to be added.
        reason: string.Join('\n', earned.Select(static reward => reward.Reason)));

    private static RewardForClient[] GetDefinitions(IReadOnlyList<Earned> earned) =>
        [.. earned.Select(static reward => reward.Definition).OfType<RewardForClient>()];

    private static void Collect(DailyGoalSet.Type type, List<Earned> earned, Action<IReadOnlyList<Earned>> onDone)
    {
        var set = Goals.GetGoalSet(type);
        if (FindNext(set) is not { } number)
        {
            onDone(earned);
            return;
        }
        var texts = StringManager.Instance;
        var reason = number == DailyGoalSet.META_GOAL_NUMBER
            ? texts.GetString("DailyGoalsSlot:AllDone")
            : texts.GetString("QuestRewards:Reason", [set!.goals.First(goal => goal.number == number).GetDescription()]);
        Goals.CollectReward(type, number, (succeeded, definition, items) =>
        {
            if (!succeeded)
            {
                onDone(earned);
                return;
            }
            earned.Add(new Earned(definition, items ?? [], reason));
            Collect(type, earned, onDone);
        });
    }

    internal sealed record Earned(RewardForClient? Definition, IReadOnlyList<ItemQuantity> Items, string Reason);
}

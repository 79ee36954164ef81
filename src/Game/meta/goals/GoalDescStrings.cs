namespace Marrowick.Game;

/// <summary>The ids of the three forms in which a goal is put into words.</summary>
/// <param name="name">What all three have in common.</param>
public readonly struct GoalDescStrings(string name)
{
    private const string Prefix = "DailyGoalDesc:";

    public string doActionManyTimesStringId { get; } = Prefix + name;

    public string doActionOnceStringId { get; } = $"{Prefix}{name}:Once";

    public string descWithProgressStringId { get; } = $"{Prefix}{name}:WithProgress";

    /// <param name="extraPlaceholderStr1">Stands behind the target and the progress, as the next.</param>
    public string Get(
        DailyGoal goal, bool showProgress, string extraPlaceholderStr1 = "", string extraPlaceholderStr2 = "") =>
        StringManager.Instance.GetString(
            showProgress ? descWithProgressStringId
                : goal.target == 1 ? doActionOnceStringId
                : doActionManyTimesStringId,
            [$"{goal.target}", $"{goal.progress}", extraPlaceholderStr1, extraPlaceholderStr2]);
}

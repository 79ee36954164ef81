namespace Marrowick.Game;

/// <summary>Text ids of the three variants of a goal's description.</summary>
/// <param name="name">Common part of the ids.</param>
public readonly struct GoalDescStrings(string name)
{
    private const string Prefix = "DailyGoalDesc:";

    public string doActionManyTimesStringId { get; } = Prefix + name;

    public string doActionOnceStringId { get; } = $"{Prefix}{name}:Once";

    public string descWithProgressStringId { get; } = $"{Prefix}{name}:WithProgress";

    /// <param name="extraPlaceholderStr1">Placeholder value after target and progress, like the next one.</param>
    public string Get(
        DailyGoal goal, bool showProgress, string extraPlaceholderStr1 = "", string extraPlaceholderStr2 = "") =>
        StringManager.Instance.GetString(
            showProgress ? descWithProgressStringId
                : goal.target == 1 ? doActionOnceStringId
                : doActionManyTimesStringId,
            [StringUtils.FormatNumber(goal.target), StringUtils.FormatNumber(goal.progress),
                    extraPlaceholderStr1, extraPlaceholderStr2]);
}

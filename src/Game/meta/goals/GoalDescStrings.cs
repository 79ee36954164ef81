namespace Marrowick.Game;

/// <summary>The ids of the three forms in which a goal is put into words.</summary>
/// <param name="prefix">How all three begin.</param>
public readonly struct GoalDescStrings(string prefix)
{
    public string doActionManyTimesStringId { get; } = $"{prefix}Many";

    public string doActionOnceStringId { get; } = $"{prefix}Once";

    public string descWithProgressStringId { get; } = $"{prefix}WithProgress";

    /// <param name="extraPlaceholderStr1">Stands behind the target and the progress, as the next.</param>
    public string Get(
        DailyGoal goal, bool showProgress, string extraPlaceholderStr1 = "", string extraPlaceholderStr2 = "") =>
        StringManager.Instance.GetString(
            showProgress ? descWithProgressStringId
                : goal.target == 1 ? doActionOnceStringId
                : doActionManyTimesStringId,
            [$"{goal.target}", $"{goal.progress}", extraPlaceholderStr1, extraPlaceholderStr2]);
}

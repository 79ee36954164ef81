namespace Marrowick.Game;

/// <summary>Puts goals of the day into words.</summary>
public static class DailyGoalDescHelper
{
    [Unbuilt("days")]
    public static string GetDescription(DailyGoal goal, bool showProgress) => "";
}

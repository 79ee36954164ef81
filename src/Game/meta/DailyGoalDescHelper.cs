namespace Marrowick.Game;

/// <summary>Says what a daily goal asks for.</summary>
public static class DailyGoalDescHelper
{
    public static string GetDescription(DailyGoal goal, bool showProgressInDescription) =>
        $"UNKNOWN GOAL TYPE '{goal.type}'! Progress={goal.progress} Target={goal.target}";
}

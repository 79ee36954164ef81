namespace Marrowick.Game;

public static class DailyGoalTypeUtils
{
    public static DailyGoalType Parse(string s) => DailyGoalType.Unknown;
}

/*
 * Turns text into a goal type through a dictionary built once from the enum's names.
 */
namespace Marrowick.Game;

public static class DailyGoalTypeUtils
{
    private static readonly Dictionary<string, DailyGoalType> s_ByText =
        Enum.GetValues<DailyGoalType>().ToDictionary(type => EnumNames.Lower(type));

    public static DailyGoalType Parse(string s)
    {
        if (!s_ByText.TryGetValue(s, out var type))
            DebugUtils.LogError($"Unknown DailyGoalType '{s}'! Do you need to add an enum case for this?");
        // After a failed lookup, type is the enum's zero value, Unknown.
        return type;
    }
}

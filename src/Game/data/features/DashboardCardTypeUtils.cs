/*
 * Maps configuration text to card types through a table built once from the enum's member names.
 */
namespace Marrowick.Game;

public static class DashboardCardTypeUtils
{
    private static readonly Dictionary<string, DashboardCardType> s_ByText =
        Enum.GetValues<DashboardCardType>().ToDictionary(type => EnumNames.Lower(type));

    public static DashboardCardType ParseFromString(string text)
    {
        if (!s_ByText.TryGetValue(text, out var type))
        {
            DebugUtils.LogError(
                $"Unhandled DashboardCardType type '{text}'! Do you need to add a parse case for this?");
        }
        // After a failed lookup this is the enum's default, Invalid, so unknown text is logged
        // without throwing.
        return type;
    }
}

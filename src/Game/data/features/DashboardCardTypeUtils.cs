namespace Marrowick.Game;

public static class DashboardCardTypeUtils
{
    public static DashboardCardType ParseFromString(string text) => DashboardCardType.Invalid;
}

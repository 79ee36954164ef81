namespace Marrowick.Game;

/// <summary>What the player has, but the counters do not show yet: it is still flying there.</summary>
public static class HudDeferredCurrency
{
    private static Amounts Totals => GameState.Of<Amounts>();

    public static void Add(int currencyType, int amount) => Totals[currencyType] = Get(currencyType) + amount;

    public static void Set(int currencyType, int amount) => Totals[currencyType] = amount;

    public static int Get(int currencyType) => Totals.GetValueOrDefault(currencyType);

    private sealed class Amounts : Dictionary<int, int>;
}

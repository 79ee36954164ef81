namespace Marrowick.Game;

/// <summary>In brisko mode everything goes faster. No level has its meter yet.</summary>
public static class BriskoModeUtils
{
    [Unbuilt("boosts")]
    public static bool IsFrenzyEnabled => false;

    public static bool IsFrenzyEnabledInCookingLevel() => IsFrenzyEnabled && CookingUtils.IsInCookingLevel();

    public static int MultiplySupplyPayoutInCookingLevel(int payout) =>
        IsFrenzyEnabledInCookingLevel() && StaticConfigController.Instance.GetConstants() is { } constants
            ? MathUtils.RoundFloat(constants.cookingFrenzyBoostSupplyPayoutMultiplier * payout)
            : payout;

    /// <summary>A time, or a speed, as the mode changes it.</summary>
    [Unbuilt("boosts")]
    public static float ApplyMultiplier(float value, bool isSpeedMultiply) => value;
}

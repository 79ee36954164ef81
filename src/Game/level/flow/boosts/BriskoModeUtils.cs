namespace Marrowick.Game;

/// <summary>In brisko mode everything goes faster. A factor of 0 or less changes nothing.</summary>
public static class BriskoModeUtils
{
    /// <summary>Only <see cref="BriskoBoostSystem"/> changes it.</summary>
    public static bool IsFrenzyEnabled
    {
        get => GameState.Of<Shared>().IsFrenzyEnabled;
        set => GameState.Of<Shared>().IsFrenzyEnabled = value;
    }

    public static bool IsFrenzyEnabledInCookingLevel() => IsFrenzyEnabled && CookingUtils.IsInCookingLevel();

    /// <summary>The banner that tells of it.</summary>
    public static AssetPath GetBriskoModeActivatedPath() => CookingUtils.IsInCookingLevel()
        ? AssetInBundle.kBriskoModeActivatedCookingPath
        : AssetInBundle.kBriskoModeActivatedPath;

    public static int MultiplySupplyPayoutInCookingLevel(int payout) =>
        IsFrenzyEnabledInCookingLevel() && StaticConfigController.Instance.GetConstants() is { } constants
            ? MathUtils.RoundFloat(constants.cookingFrenzyBoostSupplyPayoutMultiplier * payout)
            : payout;

    public static Boost CreateBoost(float pathSpeedMultiplier) =>
        new(BoostEffect.Type.PimsyPathSpeedPercentModifier, (int)(pathSpeedMultiplier * 100));

    public static float GetProcessingSpeedMultiplier(Constants constants) => CookingUtils.IsInCookingLevel()
        ? constants.cookingFrenzyBoostTimerSpeedMultiplier
        : constants.frenzyBoostTimerSpeedMultiplier;

    /// <summary>A time, or a speed, as the mode changes it.</summary>
    public static float ApplyMultiplier(float value, bool isSpeedMultiply)
    {
        if (value <= 0 || !IsFrenzyEnabled || TutorialManager.Instance.InTutorialMode
            || StaticConfigController.Instance.GetConstants() is not { } constants
            || GetProcessingSpeedMultiplier(constants) is not (> 0 and var factor))
            return value;
        return isSpeedMultiply ? value * factor : value / factor;
    }

    public static void AdjustTimeRemaining(GameEntity timer)
    {
        timer.ReplaceTimeRemaining(ApplyMultiplier(timer.timeRemaining.time, isSpeedMultiply: false));
        // In place: a new countdown would begin from the start.
        if (timer.hasCountdown)
            timer.countdown.totalTime = ApplyMultiplier(timer.countdown.totalTime, isSpeedMultiply: false);
    }

    /// <summary>Once. They are not stretched again when the mode ends.</summary>
    public static void ApplyMultiplierToActiveTimers(IEnumerable<GameEntity> entities)
    {
        foreach (var entity in entities)
            AdjustTimeRemaining(entity);
    }

    private sealed class Shared
    {
        public bool IsFrenzyEnabled;
    }
}

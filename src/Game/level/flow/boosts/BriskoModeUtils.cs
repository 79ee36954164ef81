using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brisko mode, in which everything is faster. A factor of 0 or less changes nothing.</summary>
public static class BriskoModeUtils
{
    /// <summary>Seconds for which dishes still pay double after the mode: somebody may have sent them before.</summary>
    internal const double LatePay = 1;

    /// <summary>Changed only by <see cref="BriskoBoostSystem"/>.</summary>
    public static bool IsFrenzyEnabled
    {
        get => GameState.Of<Shared>().IsFrenzyEnabled;
        set
        {
            var shared = GameState.Of<Shared>();
            if (shared.IsFrenzyEnabled && !value)
                shared.EndTime = Runtime.Clock.GameTime;
            shared.IsFrenzyEnabled = value;
        }
    }

    public static bool IsFrenzyEnabledInCookingLevel() => IsFrenzyEnabled && CookingUtils.IsInCookingLevel();

    /// <summary>Returns whether a dish that reaches its guest now pays more.</summary>
    public static bool IsPayIncreased() => CookingUtils.IsInCookingLevel()
        && (IsFrenzyEnabled || Runtime.Clock.GameTime - GameState.Of<Shared>().EndTime is >= 0 and < LatePay);

    /// <summary>Returns the banner that announces the mode.</summary>
    public static AssetPath GetBriskoModeActivatedPath() => CookingUtils.IsInCookingLevel()
        ? AssetInBundle.kBriskoModeActivatedCookingPath
        : AssetInBundle.kBriskoModeActivatedPath;

    public static int MultiplySupplyPayoutInCookingLevel(int payout) =>
        IsPayIncreased() && StaticConfigController.Instance.GetConstants() is { } constants
            ? MathUtils.RoundFloat(constants.cookingFrenzyBoostSupplyPayoutMultiplier * payout)
            : payout;

    public static Boost CreateBoost(float pathSpeedMultiplier) =>
        new(BoostEffect.Type.PimsyPathSpeedPercentModifier, (int)(pathSpeedMultiplier * 100));

    public static float GetProcessingSpeedMultiplier(Constants constants) => CookingUtils.IsInCookingLevel()
        ? constants.cookingFrenzyBoostTimerSpeedMultiplier
        : constants.frenzyBoostTimerSpeedMultiplier;

    /// <summary>Returns a duration or speed adjusted to the mode.</summary>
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
        // Changed in place, since a new countdown would restart.
        if (timer.hasCountdown)
            timer.countdown.totalTime = ApplyMultiplier(timer.countdown.totalTime, isSpeedMultiply: false);
    }

    /// <summary>Shortens running countdowns once. They are not extended when the mode ends.</summary>
    public static void ApplyMultiplierToActiveTimers(IEnumerable<GameEntity> entities)
    {
        foreach (var entity in entities)
            AdjustTimeRemaining(entity);
    }

    private sealed class Shared
    {
        public bool IsFrenzyEnabled;
        public double EndTime = double.NegativeInfinity;
    }
}

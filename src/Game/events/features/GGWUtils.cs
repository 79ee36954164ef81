/*
 * Answers each question about the prize wheel with a fixed value: names come back as a
 * placeholder, lookups as null, and opening the tabs reports false, so callers must cope with a
 * wheel that is not found.
 */
namespace Marrowick.Game;

/// <summary>The prize wheel. No wheel stands yet, so nothing is known about any.</summary>
[Unbuilt("events")]
public static partial class GGWUtils
{
    private const string UnknownName = "???";

    public static void OpenGGWTabs(Action<bool>? onComplete) => InvokeUtils.ProtectedInvoke(onComplete, false);

    public static string GetGGWTokenNameForRewardTypeId(int rewardTypeId) => UnknownName;

    public static string GetGGWWheelNameFromWheelId(int wheelId) => UnknownName;

    public static GGWRewardType? GetGGWRewardTypeOfId(int id) => null;

    public static GGWheel? GetGGWheelOfId(int id) => null;

    public static void RewardTokensRewarded(int rewardTypeId, int tokens) { }

    /// <summary>
    /// Only logs the id; the spins are not stored.
    /// </summary>
    public static void WheelSpinRewarded(int wheelId, int spins) =>
        DebugUtils.LogError($"Failed to find wheel with ID: {wheelId}");
}

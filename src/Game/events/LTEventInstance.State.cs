/*
 * Joins the run with the player's saved state, which is looked up by run id on each call and not
 * kept here. Without a state, the getters fall back to values for a player who has not begun.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in the run.</summary>
public partial class LTEventInstance
{
    public bool IsUnlockLevelReached() => LevelSelectionController.IsFiniteLevelOrChapterOrVenueUnlocked(unlockLevel);

    public LTEventState? GetState() => PlayerDataController.Instance.GetStateForLTEventInstanceWithId(instanceId);

    /// <summary>
    /// Completes the level id with the run's own chapter; levels of other chapters need the
    /// overload that takes a path.
    /// </summary>
    public LTEventLevelState? GetStateForLevel(int levelId) => GetStateForLevel(new LevelPath(chapterPath, levelId));

    public LTEventLevelState? GetStateForLevel(LevelPath levelPath) => GetState()?.GetStateForLevel(levelPath);

    public int GetCurrentBonusStreakNumber() => GetState()?.bonusStreakNumber ?? 0;

    public LTEventBonusStreak? GetBonusStreak(int streakNumber) =>
        LTEventManager.Instance.GetBonusStreakForEventInstanceWithId(instanceId, streakNumber);

    /// <summary>
    /// A bonus of 0.25 gives 1.25; with no matching streak the result is 1, which leaves points
    /// unchanged.
    /// </summary>
    public float GetCurrentBonusStreakMultiplier() =>
        1 + (GetBonusStreak(GetCurrentBonusStreakNumber())?.percentProjectPointBonus ?? 0);

    public int GetOverallScore() => GetState()?.GetOverallScore() ?? 0;

    public bool HasInfinitePlaysPerDay() => numPlaysPerDay < 1;

    /// <summary>Returns −1 when plays are unlimited.</summary>
    public int GetNumPlaysRemaining() =>
        HasInfinitePlaysPerDay() ? -1 : GetState()?.numPlaysRemaining ?? numPlaysPerDay;
}

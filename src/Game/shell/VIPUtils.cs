namespace Marrowick.Game;

/// <summary>Queries about the VIP levels of the player's session.</summary>
public static class VIPUtils
{
    public static VIPSession? GetCurrentSession(VIPManager? vipManager = null) =>
        (vipManager ?? VIPManager.Instance).CurrentSession;

    public static bool IsVIPLevel(Level? level) => level is { type: Level.LevelType.vip };

    public static bool IsInVIPLevel(LevelSelectionController? levelSelector = null) =>
        LTEventUtils.IsInEventLevel(Level.LevelType.vip, levelSelector);

    /// <summary>Returns true when the last shift was a VIP level, or its reward has not been collected.</summary>
    public static bool WasInVIPLevel(LevelSelectionController? levelSelector = null) =>
        (levelSelector ?? LevelSelectionController.Instance).PreviousFinishedLevelType == Level.LevelType.vip
        || GetCurrentLevelId() is >= 1 and var current && !CollectedRewardForLevel(current - 1);

    /// <summary>Number of levels completed in the session; −1 without a session.</summary>
    public static int GetCurrentLevelId(VIPManager? vipManager = null) =>
        GetCurrentSession(vipManager)?.currentLevel ?? -1;

    /// <summary>Number of levels completed before the last shift.</summary>
    public static int GetPreviousLevelId(VIPManager? vipManager = null) =>
        GetCurrentSession(vipManager)?.previousLevel ?? -1;

    /// <summary>Returns the last level when all are completed, and the undefined level without a session.</summary>
    public static LevelSelection GetCurrentLevel()
    {
        if (GetCurrentSession() is null)
            DebugUtils.LogError("Found invalid VIPSession when attempting to get the current VIP Level!");
        return GetLevel(GetCurrentLevelId());
    }

    public static LevelSelection GetNextLevel()
    {
        if (GetCurrentSession() is null)
            DebugUtils.LogError(
                "Found invalid VIPSession when attempting to get the next VIP Level!", maxRepetitions: 1);
        return GetLevel(GetCurrentLevelId() + 1);
    }

    /// <summary>Returns the last level for an index out of range.</summary>
    public static LevelSelection GetLevel(int levelIndex) => GetCurrentSession() is { levels: [.., var last] levels }
        ? (levels.ElementAtOrDefault(levelIndex) ?? last).levelSelection
        : default;

    public static bool IsFirstLevel(LevelSelection level) =>
        GetCurrentSession() is { levels: [var first, ..] } && first.levelSelection == level;

    public static bool IsLastLevel(LevelSelection level) =>
        GetCurrentSession() is { levels: [.., var last] } && last.levelSelection == level;

    public static bool CollectedRewardForLevel(int levelId) =>
        GetCurrentSession()?.levels.ElementAtOrDefault(levelId) is { isRewardClaimed: true };

    public static RewardForClient? GetRewardForLevel(int levelId) =>
        GetCurrentSession()?.levels.ElementAtOrDefault(levelId)?.firstCompletionReward;

    public static VIPLevelState? GetLevelState(LevelSelection levelPath) =>
        GetCurrentSession()?.GetLevelState(levelPath);

    public static Level.WinCondition[] GetWinConditions(LevelSelection levelPath) =>
        GetLevelState(levelPath)?.winConditions ?? [];

    public static Level.EndConditionType GetEndConditionType(LevelSelection levelPath) =>
        GetLevelState(levelPath)?.endConditionType ?? Level.EndConditionType.customers;

    /// <summary>Energy cost at the level's position in the session; −1 when it is not part of it.</summary>
    public static int GetEnergyCost(LevelSelection levelPath)
    {
        var number = GetCurrentSession() is { } session ? session.GetLevelIndex(levelPath) + 1 : 0;
        return StaticConfigController.Instance.Config?.vipLevels.GetValueOrDefault(number)?.energyCost ?? -1;
    }
}

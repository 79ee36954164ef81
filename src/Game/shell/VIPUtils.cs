namespace Marrowick.Game;

/// <summary>Questions about the VIP levels of the player's session.</summary>
public static class VIPUtils
{
    public static VIPSession? GetCurrentSession(VIPManager? vipManager = null) =>
        (vipManager ?? VIPManager.Instance).CurrentSession;

    public static bool IsVIPLevel(Level? level) => level is { type: Level.LevelType.vip };

    public static bool IsInVIPLevel(LevelSelectionController? levelSelector = null) =>
        LTEventUtils.IsInEventLevel(Level.LevelType.vip, levelSelector);

    /// <summary>The last shift was one of those, or its reward still waits.</summary>
    public static bool WasInVIPLevel(LevelSelectionController? levelSelector = null) =>
        (levelSelector ?? LevelSelectionController.Instance).PreviousFinishedLevelType == Level.LevelType.vip
        || GetCurrentLevelId() is >= 1 and var current && !CollectedRewardForLevel(current - 1);

    /// <summary>How many levels of the session lie behind the player; −1 without a session.</summary>
    public static int GetCurrentLevelId(VIPManager? vipManager = null) =>
        GetCurrentSession(vipManager)?.currentLevel ?? -1;

    /// <summary>The same before his last shift.</summary>
    public static int GetPreviousLevelId(VIPManager? vipManager = null) =>
        GetCurrentSession(vipManager)?.previousLevel ?? -1;

    /// <summary>The last one when he is through; undefined without a session.</summary>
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

    /// <summary>An index that no level has stands for the last one.</summary>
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

    /// <summary>That of the level's place in the session; −1 when there is no such level.</summary>
    public static int GetEnergyCost(LevelSelection levelPath)
    {
        var number = GetCurrentSession() is { } session ? session.GetLevelIndex(levelPath) + 1 : 0;
        return StaticConfigController.Instance.Config?.vipLevels.GetValueOrDefault(number)?.energyCost ?? -1;
    }
}

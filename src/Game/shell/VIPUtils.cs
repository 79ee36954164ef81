namespace Marrowick.Game;

/// <summary>Questions about the VIP levels.</summary>
public static class VIPUtils
{
    public static bool IsVIPLevel(Level? level) => level is { type: Level.LevelType.vip };

    public static bool IsInVIPLevel() => LTEventUtils.IsInEventLevel(Level.LevelType.vip);

    public static bool WasInVIPLevel() =>
        LevelSelectionController.Instance.PreviousFinishedLevelType == Level.LevelType.vip;

    /// <summary>How many levels of the session lie behind the player; −1 without a session.</summary>
    public static int GetCurrentLevelId() => VIPManager.Instance.CurrentSession?.currentLevel ?? -1;

    public static VIPLevelState? GetLevelState(LevelSelection level) =>
        VIPManager.Instance.CurrentSession?.GetLevelState(level);

    /// <summary>That of the level's place in the session; −1 when there is no such level.</summary>
    public static int GetEnergyCost(LevelSelection level)
    {
        var number = VIPManager.Instance.CurrentSession is { } session ? session.GetLevelIndex(level) + 1 : 0;
        return StaticConfigController.Instance.Config?.vipLevels.GetValueOrDefault(number)?.energyCost ?? -1;
    }

    [Unbuilt("events")]
    public static LevelInfo? GetCurrentLevel() => null;

    [Unbuilt("events")]
    public static LevelInfo? GetNextLevel() => null;

    [Unbuilt("events")]
    public static bool IsLastLevel(LevelInfo? level) => false;
}

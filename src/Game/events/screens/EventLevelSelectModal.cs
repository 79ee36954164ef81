namespace Marrowick.Game;

/// <summary>Where the levels of an event are chosen. There is none yet.</summary>
[Unbuilt("events")]
public static class EventLevelSelectModal
{
    /// <summary>A level that has something to collect; below 1 for none.</summary>
    public static int GetRewardLevelId() => 0;

    /// <param name="onComplete">It is open, or could not be opened.</param>
    public static void OpenForEvent(LTEventInstance eventInstance, LevelPath level, Action? onComplete) =>
        InvokeUtils.ProtectedInvoke(onComplete);
}

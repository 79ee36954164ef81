namespace Marrowick.Game;

/// <summary>Application paused or resumed. Window and focus report separately, so it usually comes twice.</summary>
public sealed class OnApplicationPauseEvent(bool isPaused) : GameEvent<OnApplicationPauseEvent>
{
    public readonly bool IsPaused = isPaused;

    public static void Post(bool isPaused) => new OnApplicationPauseEvent(isPaused).PostInternal(EVENT_ID);
}

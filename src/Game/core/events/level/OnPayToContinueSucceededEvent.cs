namespace Marrowick.Game;

public sealed class OnPayToContinueSucceededEvent(
    int extraCount, OnPayToContinueSucceededEvent.PayToContinueType continueType)
    : GameEvent<OnPayToContinueSucceededEvent>
{
    /// <summary>
    /// Extra guests or extra seconds. Also posted when a guest adds time, then with all remaining seconds.
    /// </summary>
    public readonly int ExtraCount = extraCount;

    public readonly PayToContinueType ContinueType = continueType;

    public enum PayToContinueType
    {
        Customers = 0,
        Time = 1,
    }

    public static void Post(int ptcExtraCount, PayToContinueType continueType) =>
        new OnPayToContinueSucceededEvent(ptcExtraCount, continueType).PostInternal(EVENT_ID);
}

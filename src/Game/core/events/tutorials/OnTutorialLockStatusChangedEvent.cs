/*
 * Tells listeners the new tutorial lock status, so they need not query it: true means locked.
 */
namespace Marrowick.Game;

public sealed class OnTutorialLockStatusChangedEvent(bool isLocked) : GameEvent<OnTutorialLockStatusChangedEvent>
{
    public readonly bool IsLocked = isLocked;

    public static void Post(bool isLocked) => new OnTutorialLockStatusChangedEvent(isLocked).PostInternal(EVENT_ID);
}

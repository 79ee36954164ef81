/*
 * Tells listeners which feature has been unlocked, identified by its unlock type; one event covers
 * one type.
 */
namespace Marrowick.Game;

public sealed class FeatureUnlockedEvent(FeatureUnlockType unlockType) : GameEvent<FeatureUnlockedEvent>
{
    public readonly FeatureUnlockType UnlockType = unlockType;

    public static void Post(FeatureUnlockType unlockType) =>
        new FeatureUnlockedEvent(unlockType).PostInternal(EVENT_ID);
}

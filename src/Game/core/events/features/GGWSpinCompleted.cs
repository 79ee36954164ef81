/*
 * Reports that a GGW spin has completed, with its target reward slot.
 */
namespace Marrowick.Game;

public sealed class GGWSpinCompleted(int targetRewardSlot) : GameEvent<GGWSpinCompleted>
{
    public readonly int targetRewardSlot = targetRewardSlot;

    public static void Post(int targetRewardSlot) => new GGWSpinCompleted(targetRewardSlot).PostInternal(EVENT_ID);
}

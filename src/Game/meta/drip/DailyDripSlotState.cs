/*
 * Stage of a gift day, from which DailyDripSlot picks container and animation.
 */
namespace Marrowick.Game;

public enum DailyDripSlotState
{
    Unpurchased = 0,
    Uncollected = 1,
    Collectable = 2,
    Collected = 3,
}

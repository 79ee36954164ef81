/*
 * Tells observers to block the GGW spin, or to unblock it.
 */
namespace Marrowick.Game;

public sealed class BlockGGWSpin(bool block) : GameEvent<BlockGGWSpin>
{
    public readonly bool block = block;

    public static void Post(bool block) => new BlockGGWSpin(block).PostInternal(EVENT_ID);
}

/*
 * Counts block events up and release events down, and enables the ray caster only while the count
 * is zero or below.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Blocks input to the wheel until every caller has released it.</summary>
public sealed class GGWBlockInput : Component
{
    [Authored] internal ColliderRayCaster m_RayCaster = null!;

    private int m_BlockCount;

    protected override void Created() => GameEventManager.AddObserver<BlockGGWSpin>(OnBlock);

    protected override void Destroyed() => GameEventManager.RemoveObserver<BlockGGWSpin>(OnBlock);

    private void OnBlock(GameEvent gameEvent)
    {
        m_BlockCount += ((BlockGGWSpin)gameEvent).block ? 1 : -1;
        // Two blocks and one release leave 1, so input stays off.
        m_RayCaster.IsEnabled = m_BlockCount <= 0;
    }
}

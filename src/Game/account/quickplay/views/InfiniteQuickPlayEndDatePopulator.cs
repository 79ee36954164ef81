using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down to the reset of the level counter.</summary>
public sealed class InfiniteQuickPlayEndDatePopulator : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal MarrowickUITimer m_EndDateTimer;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        m_EndDateTimer.PopulateEndDateMS(status.session.expires);
}

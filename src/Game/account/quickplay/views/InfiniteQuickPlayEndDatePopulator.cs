using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down to when the count of levels starts again.</summary>
public sealed class InfiniteQuickPlayEndDatePopulator : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal MarrowickUITimer? m_EndDateTimer;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        if (m_EndDateTimer != null)
            m_EndDateTimer.PopulateEndDateMS(status.session.expires);
    }
}

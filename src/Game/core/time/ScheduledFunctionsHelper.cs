using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports when the first session on this device has lasted an hour.</summary>
public sealed class ScheduledFunctionsHelper : Component
{
    private const float SecondsToMilestone = 3600;

    public static ScheduledFunctionsHelper Instance => Survivor.Get<ScheduledFunctionsHelper>();

    public void ScheduleVeskaAppTracking60MinuteFirstSessionEvent() =>
        CallLater(nameof(VeskaAppTracking60MinuteFirstSessionEvent), SecondsToMilestone);

    public void VeskaAppTracking60MinuteFirstSessionEvent() =>
        VeskaAppTrackingManager.Instance.TrackEvent("60_minute_first_session");
}

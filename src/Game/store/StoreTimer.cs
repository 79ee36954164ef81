using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down to the end of an offer in server time.</summary>
public sealed class StoreTimer : Component
{
    private const long Day = 86_400_000;

    private Label? m_TimerLabel;

    /// <summary>0 while the timer is stopped.</summary>
    private long m_EndDate;

    private long m_PreviousUpdateTime;

    public void Populate(long endDate) => m_EndDate = endDate;

    internal static string Format(long remainingMS)
    {
        var days = remainingMS / Day;
        var s = remainingMS % Day / 1000;
        return days > 0 ? $"{days}d {s / 3600}h"
            : s >= 3600 ? $"{s / 3600}h {s % 3600 / 60}m"
            : s >= 60 ? $"{s / 60}m {s % 60}s"
            : $"{s}s";
    }

    protected override void Created() => m_TimerLabel = SceneObject.FindBelow<Label>(withInactive: true);

    protected override void Frame()
    {
        var now = ServerTimeController.Instance.GetServerTimeMS();
        if (m_EndDate == 0 || m_TimerLabel == null || now - m_PreviousUpdateTime < 1000)
            return;
        m_PreviousUpdateTime = now;
        m_TimerLabel.Text =
            now >= m_EndDate ? StringManager.Instance.GetString("Store:Expired") : Format(m_EndDate - now);
    }
}

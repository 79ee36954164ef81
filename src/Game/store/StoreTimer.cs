/*
 * Turns an end time in server milliseconds into countdown text on a label below the component,
 * rewritten from the frame callback at most once a second and replaced by an expired text when the
 * end is reached.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down to the end of an offer in server time.</summary>
public sealed class StoreTimer : Component
{
    private Label? m_TimerLabel;

    /// <summary>0 while the timer is stopped.</summary>
    private long m_EndDate;

    private long m_PreviousUpdateTime;

    public void Populate(long endDate) => m_EndDate = endDate;

    /// <summary>
    /// Drops the part below a second: 61999 ms is formatted as 61 seconds.
    /// </summary>
    internal static string Format(long remainingMS) =>
        TimeFormatUtils.TextFormatTimeUntil((int)(remainingMS / 1000));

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

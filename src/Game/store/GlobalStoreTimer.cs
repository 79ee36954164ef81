/*
 * Shows the time left until the end date given to Populate, worked out anew in every frame from
 * the server's time. Frame does nothing while the date is 0, the label is missing or the container
 * is hidden. On expiry it sets the date back to 0, so the stall is told once for each Populate.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down to the end of a stall's offer and notifies the stall.</summary>
public sealed class GlobalStoreTimer : Component
{
    [Authored] internal SceneObject m_TimerContainer;

    /// <summary>Id of a text that contains ${TIME}.</summary>
    [Authored] internal string m_TimerStringKey = "";

    private Label? m_TimerLabel;
    private long m_EndDate;

    public void Populate(long endDate)
    {
        m_EndDate = endDate;
        SceneNodeView.SetActive(m_TimerContainer, endDate > 0);
    }

    protected override void Created() => m_TimerLabel = m_TimerContainer.FindBelow<Label>(withInactive: true);

    protected override void Frame()
    {
        if (m_EndDate == 0 || m_TimerLabel == null || !m_TimerContainer.IsActiveInTree)
            return;
        var texts = StringManager.Instance;
        var remaining = m_EndDate - ServerTimeController.Instance.GetServerTimeMS();
        // While the tutorial pauses the timer, a remaining time of zero or less does not expire
        // the offer but goes on to be displayed.
        if (remaining <= 0 && !TutorialState.GetStateVariableValue<bool>(TutorialState.PauseGlobalStoreTimer))
        {
            m_EndDate = 0;
            m_TimerLabel.Text = texts.GetString("GlobalStore:Timer:Expired");
            m_TimerContainer.IsActive = false;
            var slot = SceneObject.FindBelow<GlobalStoreSlot>(withInactive: true);
            if (slot != null)
                slot.Expired();
            return;
        }
        // The tutorial's value replaces only the displayed time, because expiry has already been
        // decided from the real end date.
        if (!TutorialState.IsStateVariableValueDefault<long>(TutorialState.GlobalStoreTimerExpiration))
            remaining = TutorialState.GetStateVariableValue<long>(TutorialState.GlobalStoreTimerExpiration);
        var time = StoreTimer.Format(remaining);
        m_TimerLabel.Text = texts.HasString(m_TimerStringKey)
            ? texts.GetString(m_TimerStringKey).Replace("${TIME}", time)
            : time;
    }
}

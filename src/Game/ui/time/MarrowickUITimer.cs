using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how long something still lasts, by the server's clock, and tells when it is over.</summary>
public sealed class MarrowickUITimer : Component
{
    private const string TimePlaceholder = "${TIME}";

    /// <summary>Shown while the time runs.</summary>
    [Authored] internal SceneObject? m_TimerContainer;

    /// <summary>None: the first one in the container.</summary>
    [Authored] internal Label? m_TimerLabel;

    /// <summary>A text with ${TIME} in it; empty for the bare time.</summary>
    [Authored] internal string m_TimerStringKey = "";

    [Authored] internal TimeFormatType m_TimeFormat;

    /// <summary>Stays when the time is up. Without it the container hides.</summary>
    [Authored] internal string m_CustomEndString = "";

    private long m_EndDateMS;
    private bool m_InitializedEndDateMS;

    /// <summary>What was shown last: only another second makes another text.</summary>
    private (int Seconds, string Text) m_Shown = (-1, "");

    public event Action? OnTimerExpiredEvent;

    public enum TimeFormatType
    {
        /// <summary>"1h 5m"</summary>
        kTwoUnits = 0,

        /// <summary>"5 minutes"</summary>
        kOneUnit = 1,
    }

    /// <summary>In server time; 0 while nothing runs.</summary>
    public long EndDate => m_EndDateMS;

    public bool IsRunning => m_EndDateMS > 0;

    public void PopulateEndDateMS(long nextEndDateMS)
    {
        if (m_InitializedEndDateMS && nextEndDateMS == m_EndDateMS)
            return;
        (m_InitializedEndDateMS, m_EndDateMS) = (true, nextEndDateMS);
        SceneNodeView.SetActive(m_TimerContainer, nextEndDateMS > 0);
        if (nextEndDateMS > 0)
            Refresh();
    }

    public void PopulateDurationInSeconds(double seconds) =>
        PopulateEndDateMS(ServerTimeController.Instance.GetServerTimeMS() + (long)(seconds * 1000));

    public void Stop()
    {
        m_EndDateMS = 0;
        if (m_CustomEndString.Length > 0)
            SetTimerString(m_CustomEndString);
        else
            Hide();
    }

    /// <summary>The time goes on.</summary>
    public void Hide() => SceneNodeView.SetActive(m_TimerContainer, false);

    /// <summary>Until the next frame, if the time is running.</summary>
    public void SetTimerString(string text)
    {
        if (m_TimerLabel != null)
            m_TimerLabel.Text = text;
    }

    public void SetTimerEndString(string text) => m_CustomEndString = text;

    protected override void Created()
    {
        if (m_TimerLabel == null && m_TimerContainer != null)
            m_TimerLabel = m_TimerContainer.FindBelow<Label>(withInactive: true);
    }

    protected override void Frame() => Refresh();

    private void Refresh()
    {
        if (m_EndDateMS == 0 || m_TimerContainer == null || m_TimerLabel == null)
            return;
        var now = ServerTimeController.Instance.GetServerTimeMS();
        if (now < m_EndDateMS || IsHeldByTutorial())
        {
            m_TimerLabel.Text = Format(m_EndDateMS - now);
            return;
        }
        var end = m_EndDateMS;
        InvokeUtils.ProtectedInvoke(OnTimerExpiredEvent);
        // A listener may have set the next time.
        if (this != null && m_EndDateMS == end)
            Stop();
    }

    private static bool IsHeldByTutorial() =>
        !TutorialState.IsStateVariableValueDefault<bool>(TutorialState.PauseGlobalStoreTimer)
        && TutorialState.GetStateVariableValue<bool>(TutorialState.PauseGlobalStoreTimer);

    private string Format(long remainingMS)
    {
        if (!TutorialState.IsStateVariableValueDefault<long>(TutorialState.GlobalStoreTimerExpiration))
            remainingMS = TutorialState.GetStateVariableValue<long>(TutorialState.GlobalStoreTimerExpiration);
        var seconds = (int)Math.Clamp(remainingMS / 1000, 0, int.MaxValue);
        if (seconds != m_Shown.Seconds)
            m_Shown = (seconds, Format(seconds));
        return m_Shown.Text;
    }

    private string Format(int seconds)
    {
        var text = m_TimeFormat == TimeFormatType.kOneUnit
            ? TimeFormatUtils.TextFormatTimeToOneUnit(seconds, useShorthandTimeUnits: false)
            : TimeFormatUtils.TextFormatTimeToTwoUnits(seconds);
        return StringManager.Instance.HasString(m_TimerStringKey)
            ? StringManager.Instance.GetString(m_TimerStringKey).Replace(TimePlaceholder, text)
            : text;
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the remaining time until a server date, and raises an event at the end.</summary>
public sealed class MarrowickUITimer : Component
{
    /// <summary>Text id for what ends then, as in "5m left".</summary>
    public const string TimeLeft = "Timer:Left";

    private const string TimePlaceholder = "${TIME}";

    /// <summary>Shown while the timer runs.</summary>
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal Label m_TimerLabel;

    /// <summary>Text id with the placeholder ${TIME}; empty for the time alone.</summary>
    [Authored] internal string m_TimerStringKey = "";

    [Authored] internal TimeFormatType m_TimeFormat;

    /// <summary>Text to keep when the time is up. When empty, the container is hidden.</summary>
    [Authored] internal string m_CustomEndString = "";

    /// <summary>Most seconds left for which the container is shown. 0 for always.</summary>
    [Authored] internal int m_LongestShown;

    private long m_EndDateMS;
    private bool m_InitializedEndDateMS;

    /// <summary>Last displayed value, to create a new text only once a second.</summary>
    private (int Seconds, string Text) m_Shown = (-1, "");

    public event Action? OnTimerExpiredEvent;

    public enum TimeFormatType
    {
        /// <summary>"1h 5m"</summary>
        kTwoUnits = 0,

        /// <summary>"5 minutes"</summary>
        kOneUnit = 1,

        /// <summary>"5m"</summary>
        kOneShortUnit = 2,
    }

    /// <summary>Server time in milliseconds; 0 when stopped.</summary>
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

    /// <summary>Does not stop the timer.</summary>
    public void Hide() => SceneNodeView.SetActive(m_TimerContainer, false);

    /// <summary>Lasts only until the next frame while the timer runs.</summary>
    public void SetTimerString(string text) => m_TimerLabel.Text = text;

    public void SetTimerEndString(string text) => m_CustomEndString = text;

    protected override void Frame() => Refresh();

    private void Refresh()
    {
        if (m_EndDateMS == 0)
            return;
        var now = ServerTimeController.Instance.GetServerTimeMS();
        if (now < m_EndDateMS || IsHeldByTutorial())
        {
            m_TimerLabel.Text = Format(m_EndDateMS - now);
            if (m_LongestShown > 0)
                GameObjectUtils.LazySetActive(m_TimerContainer, m_EndDateMS - now <= m_LongestShown * 1000L);
            return;
        }
        var end = m_EndDateMS;
        InvokeUtils.ProtectedInvoke(OnTimerExpiredEvent);
        // A listener may have started the timer again.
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
        var text = m_TimeFormat switch
        {
            TimeFormatType.kOneUnit => TimeFormatUtils.TextFormatTimeToOneUnit(seconds, useShorthandTimeUnits: false),
            TimeFormatType.kOneShortUnit => TimeFormatUtils.TextFormatTimeToOneUnit(seconds, useShorthandTimeUnits: true),
            _ => TimeFormatUtils.TextFormatTimeUntil(seconds),
        };
        return StringManager.Instance.HasString(m_TimerStringKey)
            ? StringManager.Instance.GetString(m_TimerStringKey).Replace(TimePlaceholder, text)
            : text;
    }
}

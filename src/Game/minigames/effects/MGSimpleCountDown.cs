using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Counts down to the next change in the game, which then restarts it. The last seconds are highlighted.
/// </summary>
public sealed class MGSimpleCountDown : Component, IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    /// <summary>Number of highlighted seconds.</summary>
    [Authored] internal int countDownNumber = 3;
    [Authored] internal CountdownText[] countdownTexts = [];

    private int m_TilesColorChangeInterval, m_Shown = -1;

    /// <summary>Number of highlighted seconds in the current countdown, if it was requested with more.</summary>
    private float m_OnDemand;

    private float m_Elapsed, m_Speed = 1;
    private bool m_IsRunning;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_TilesColorChangeInterval = paramsHelper.GetIntParameter(ParameterName.Tilecolorchangeinterval);
    }

    public void GameStartEvent() => m_IsRunning = true;

    public void StartCountdown(float countdownTime) => (m_Elapsed, m_OnDemand, m_Shown, m_Speed) =
        (m_TilesColorChangeInterval - countdownTime, countdownTime, -1, 1);

    /// <summary>Begins the next countdown.</summary>
    internal void Restart() => (m_Elapsed, m_OnDemand, m_Shown, m_Speed) = (0, 0, -1, 1);

    /// <summary>Counts the rest down quickly, for a change that comes early.</summary>
    internal void RunOut(float seconds) => m_Speed = Math.Max(1, (m_TilesColorChangeInterval - m_Elapsed) / seconds);

    public void SetText(int value)
    {
        foreach (var entry in countdownTexts)
            entry.text.Text = entry.showSentence
                ? StringManager.Instance.GetString(
                    "minigame6:gameplay:resetsin", [TimeFormatUtils.TextFormatTimeToTwoUnits(value)])
                : StringUtils.FormatNumber(value);
    }

    public void EnableText(bool enable)
    {
        foreach (var entry in countdownTexts)
            entry.text.SceneObject.IsActive = enable || entry.alwaysShow;
    }

    protected override void Started() => EnableText(false);

    protected override void Frame()
    {
        if (!m_IsRunning || !MiniGameplayManager.IsPlaying)
            return;
        m_Elapsed += Runtime.Clock.FrameTime * m_Speed;
        var remaining = Math.Max(1, m_TilesColorChangeInterval - (int)m_Elapsed);
        if (remaining == m_Shown)
            return;
        m_Shown = remaining;
        EnableText(remaining <= Math.Max(countDownNumber, m_OnDemand));
        SetText(remaining);
    }

    public struct CountdownText
    {
        public Label text;

        /// <summary>Shows the countdown before the highlighted seconds too.</summary>
        public bool alwaysShow;

        /// <summary>Shows a sentence instead of just the number.</summary>
        public bool showSentence;
    }
}

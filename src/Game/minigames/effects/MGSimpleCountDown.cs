using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down repeatedly to the next change in the game. The last seconds are highlighted.</summary>
public sealed class MGSimpleCountDown : Component, IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    /// <summary>Number of highlighted seconds.</summary>
    [Authored] internal int countDownNumber = 3;
    [Authored] internal CountdownText[] countdownTexts = [];

    private int m_PaletteColorChangeInterval, m_Shown = -1;

    /// <summary>Number of highlighted seconds in the current countdown, if it was requested with more.</summary>
    private float m_OnDemand;

    private float m_Elapsed;
    private bool m_IsRunning;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_PaletteColorChangeInterval = paramsHelper.GetIntParameter(ParameterName.Targetcolorchangeinterval);
    }

    public void GameStartEvent() => m_IsRunning = true;

    public void StartCountdown(float countdownTime) =>
        (m_Elapsed, m_OnDemand, m_Shown) = (m_PaletteColorChangeInterval - countdownTime, countdownTime, -1);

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
        m_Elapsed += Runtime.Clock.FrameTime;
        if (m_Elapsed >= m_PaletteColorChangeInterval)
            (m_Elapsed, m_OnDemand) = (0, 0);
        var remaining = m_PaletteColorChangeInterval - (int)m_Elapsed;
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

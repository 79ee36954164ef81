using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells when something in the game changes next, again and again. The last seconds stand out.</summary>
public sealed class MGSimpleCountDown : Component, IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    /// <summary>Seconds that stand out.</summary>
    [Authored] internal int countDownNumber = 3;
    [Authored] internal CountdownText[] countdownTexts = [];

    private float m_Timer;
    private int m_PaletteColorChangeInterval;
    private Routine? m_Cycle;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_PaletteColorChangeInterval = paramsHelper.GetIntParameter(ParameterName.Targetcolorchangeinterval);
    }

    /// <summary>A play that goes on has its cycle already.</summary>
    public void GameStartEvent() => m_Cycle ??= StartRoutine(CountCycles());

    public void StartCountdown(float countdownTime) => StartRoutine(CountDown(countdownTime));

    public void SetText(string value)
    {
        foreach (var entry in countdownTexts)
            entry.text.Text = entry.showSentence
                ? StringManager.Instance.GetString("minigame6:gameplay:resetsin", [value])
                : value;
    }

    public void EnableText(bool enable)
    {
        foreach (var entry in countdownTexts)
            entry.text.SceneObject.IsActive = enable || entry.alwaysShow;
    }

    protected override void Started() => EnableText(false);

    private IEnumerator<Wait> CountCycles()
    {
        var (elapsed, shown) = (0f, 0);
        while (true)
        {
            yield return Wait.NextFrame;
            if (!MiniGameplayManager.IsPlaying)
                continue;
            elapsed += Runtime.Clock.FrameTime;
            var remaining = m_PaletteColorChangeInterval - (int)elapsed;
            if (elapsed >= m_PaletteColorChangeInterval - countDownNumber)
            {
                StartCountdown(countDownNumber);
                elapsed = 0;
                while (elapsed <= countDownNumber)
                {
                    elapsed += MiniGameplayManager.IsPlaying ? Runtime.Clock.FrameTime : 0;
                    yield return Wait.NextFrame;
                }
                yield return Wait.NextFrame;
                (elapsed, shown) = (0, 0);
            }
            else if (remaining != shown)
            {
                shown = remaining;
                SetText(shown.ToString(CultureInfo.InvariantCulture));
            }
        }
    }

    private IEnumerator<Wait> CountDown(float countdownTime)
    {
        EnableText(true);
        Show();
        while (countdownTime > 0)
        {
            yield return Wait.NextFrame;
            if (!MiniGameplayManager.IsPlaying)
                continue;
            m_Timer += Runtime.Clock.FrameTime;
            if (m_Timer < 1)
                continue;
            (countdownTime, m_Timer) = (countdownTime - 1, 0);
            if (countDownNumber >= 1)
                Show();
        }
        yield return Wait.NextFrame;
        EnableText(false);

        void Show() => SetText(((int)countdownTime).ToString(CultureInfo.InvariantCulture));
    }

    public struct CountdownText
    {
        public Label text;

        /// <summary>Also before the last seconds.</summary>
        public bool alwaysShow;

        /// <summary>Not the number alone.</summary>
        public bool showSentence;
    }
}

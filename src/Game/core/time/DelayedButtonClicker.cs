using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>When one button is pressed, presses others after it, each at its own time.</summary>
public sealed class DelayedButtonClicker : Component
{
    [Authored] internal Button m_SourceButton;
    [Authored] internal List<ClickMoment> m_Schedule = [];

    protected override void Enabled() => m_SourceButton.Clicked.Add(StartSchedule);

    protected override void Disabled() => m_SourceButton.Clicked.Remove(StartSchedule);

    private void StartSchedule()
    {
        foreach (var moment in m_Schedule)
            DelayedCallbackExecutor.Instance.Add(moment.Click, moment.secondsSinceStart);
    }

    public sealed class ClickMoment
    {
        public Button? target;
        public float secondsSinceStart;

        /// <summary>Also when the player could not press it.</summary>
        internal void Click()
        {
            if (target != null)
                target.Clicked.Raise();
        }
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Clicks other buttons after one is pressed, each after its own delay.</summary>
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

        /// <summary>Clicks even when the button is not interactable.</summary>
        internal void Click()
        {
            if (target != null)
                target.Clicked.Raise();
        }
    }
}

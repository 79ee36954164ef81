/*
 * Connects a DigitScheduler, which does the timing, with one animator per digit. Init creates the
 * slots and links them, then each frame passes on the target number, advances the times and
 * refreshes the views. The target is also kept here, so a number set before Init is not lost: Init
 * resets the scheduler and then schedules that number.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counter whose digits change one after the other.</summary>
public class DigitSpineScheduler : Component
{
    /// <summary>Ordered from the last digit to the first.</summary>
    [Authored] internal DigitSpineAnimator[] m_DigitSpineAnimators = [];

    [Authored] internal DigitScheduler m_Scheduler = new();
    private int m_NextNumberToDisplay;
    private bool m_IsPaused;

    /// <summary>Called to announce a pause.</summary>
    public Action<bool>? SetIsPausedAction { get; private set; }

    public bool Initialized { get; private set; }

    /// <summary>
    /// Runs once, whether called by the owner or by Created.
    /// </summary>
    public void Init()
    {
        if (Initialized)
            return;
        Initialized = true;
        SetIsPausedAction = SetIsPaused;
        LinkDigitAnimators();
        UpdateNumberToDisplay();
    }

    /// <summary>
    /// Also works during a pause: the affected digits go blank, but their times stand still until
    /// it ends.
    /// </summary>
    public void SetNextNumberToDisplay(int numberToDisplay)
    {
        m_NextNumberToDisplay = numberToDisplay;
        UpdateNumberToDisplay();
    }

    /// <summary>Freezes digits that are changing, too.</summary>
    public void SetIsPaused(bool isPaused) => m_IsPaused = isPaused;

    protected override void Created() => Init();

    protected override void Frame()
    {
        if (m_IsPaused)
            return;
        UpdateNumberToDisplay();
        m_Scheduler.UpdateRemainingTimes(Runtime.Clock.FrameTime);
        // Refreshes again after the countdown, so that digits which have just finished appear in
        // the same frame.
        UpdateDigits();
    }

    private void LinkDigitAnimators()
    {
        // Must precede the loop, because it replaces the slot objects. Both arrays run from the
        // last digit to the first, so equal indexes belong together.
        m_Scheduler.SetNumDigits(m_DigitSpineAnimators.Length);
        for (var i = 0; i < m_DigitSpineAnimators.Length; i++)
            m_DigitSpineAnimators[i].AnimatedDigit = m_Scheduler.DigitsInReverse[i];
    }

    private void UpdateNumberToDisplay()
    {
        m_Scheduler.TryScheduleNextInt(m_NextNumberToDisplay);
        UpdateDigits();
    }

    private void UpdateDigits()
    {
        foreach (var digit in m_DigitSpineAnimators)
            digit.UpdateDigitText();
    }
}

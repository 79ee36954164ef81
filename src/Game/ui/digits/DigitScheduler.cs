/*
 * Works out which character and animation each digit slot shows while a number changes.
 * SetNumDigits must come first, since it creates the slots. TryScheduleNextInt then blanks the
 * affected slots and gives them staggered times, and UpdateRemainingTimes counts these down and
 * reveals the new characters. The AnimatedDigit objects are modified in place, so a view that
 * holds one sees every change.
 */
namespace Marrowick.Game;

/// <summary>Number whose digits change one after the other, starting with the last.</summary>
public sealed class DigitScheduler
{
    private const int kRadix = 10;

    /// <summary>Character for a digit that is changing or absent.</summary>
    private const char kTransitionChar = ' ';

    /// <summary>Minimum seconds between two updates of the digits.</summary>
    private const float kMinDeltaTime = 1 / 60f;

    public DigitSchedulerConfig Config = new();

    private char[] m_CharsInReverse = [];
    /// <summary>
    /// Seconds left per slot, where 0 means idle.
    /// </summary>
    private float[] m_RemainingTimes = [];
    private float m_AccumulatedTime;
    /// <summary>
    /// Target of the latest call. PreviousNumberToDisplay catches up at the next update that
    /// reaches the minimum time.
    /// </summary>
    private int m_NextNumberToDisplay;

    /// <summary>Digits from last to first.</summary>
    public AnimatedDigit[] DigitsInReverse { get; private set; } = [];

    public int PreviousNumberToDisplay { get; private set; }

    /// <summary>Returns the index of the first digit that changes, counted from the last one, or -1.</summary>
    public static int LastIndexOfChangedDigit(int previousNumber, int nextNumber)
    {
        // From 199 to 200 the result is 2, from 120 to 125 it is 0, and equal numbers leave -1.
        // The loop runs until both numbers are used up, so 99 to 100 also gives 2.
        var last = -1;
        for (var i = 0; previousNumber != 0 || nextNumber != 0; i++)
        {
            if (previousNumber % kRadix != nextNumber % kRadix)
                last = i;
            previousNumber /= kRadix;
            nextNumber /= kRadix;
        }
        return last;
    }

    /// <summary>Drops digits that do not fit, and the minus sign.</summary>
    public static void ConvertIntToCharsInReverse(char[] charactersInReverse, int numberToDisplay)
    {
        // Set once the number is used up, so leading places become blank while 0 still gives one
        // '0'. With four slots, 120 becomes '0', '2', '1', ' '.
        var isWritten = false;
        for (var i = 0; i < charactersInReverse.Length; i++)
        {
            // Abs is applied to the remainder, which is at most 9 in size, so even int.MinValue
            // does not overflow.
            charactersInReverse[i] =
                isWritten ? kTransitionChar : (char)('0' + Math.Abs(numberToDisplay % kRadix));
            numberToDisplay /= kRadix;
            isWritten |= numberToDisplay == 0;
        }
    }

    /// <summary>
    /// Replaces the slot objects, so views must be linked to the new ones afterwards. A pending
    /// target is dropped in favour of the previous number.
    /// </summary>
    public void SetNumDigits(int numDigits)
    {
        m_CharsInReverse = new char[numDigits];
        m_RemainingTimes = new float[numDigits];
        DigitsInReverse = [.. Enumerable.Range(0, numDigits).Select(static _ => new AnimatedDigit())];
        SetInt(PreviousNumberToDisplay);
    }

    /// <summary>Sets the number without animation.</summary>
    public void SetInt(int numberToDisplay)
    {
        PreviousNumberToDisplay = m_NextNumberToDisplay = numberToDisplay;
        ConvertIntToCharsInReverse(m_CharsInReverse, numberToDisplay);
        SetDigitsToIdle(m_CharsInReverse);
    }

    /// <summary>Returns whether any digit starts to change.</summary>
    public bool TryScheduleNextInt(int nextNumberToDisplay)
    {
        if (m_NextNumberToDisplay == nextNumberToDisplay)
            return false;
        m_NextNumberToDisplay = nextNumberToDisplay;
        ConvertIntToCharsInReverse(m_CharsInReverse, nextNumberToDisplay);
        // A number that is set back before the next update equals the previous one, so slots that
        // were just blanked are restored at once.
        if (nextNumberToDisplay != PreviousNumberToDisplay && Config.digitTransitionDuration > 0)
        {
            ScheduleDigitsToTransition(LastIndexOfChangedDigit(PreviousNumberToDisplay, nextNumberToDisplay));
            return true;
        }
        SetDigitsToIdle(m_CharsInReverse);
        return false;
    }

    /// <summary>
    /// Collects short frames until 1/60 s is reached, then subtracts the whole sum: two frames of
    /// 1/120 s count as one step.
    /// </summary>
    public void UpdateRemainingTimes(float deltaTime)
    {
        m_AccumulatedTime += deltaTime;
        if (m_AccumulatedTime < kMinDeltaTime)
            return;
        for (var i = 0; i < m_RemainingTimes.Length; i++)
        {
            if (m_RemainingTimes[i] <= 0)
                continue;
            m_RemainingTimes[i] -= m_AccumulatedTime;
            if (m_RemainingTimes[i] <= 0)
                SetToIdle(i, m_CharsInReverse[i]);
        }
        m_AccumulatedTime = 0;
        // From here on the target is the base of the next comparison, even while its digits are
        // still blank.
        PreviousNumberToDisplay = m_NextNumberToDisplay;
    }

    public void SetDigitsToIdle(char[] chars)
    {
        for (var i = 0; i < chars.Length; i++)
            SetToIdle(i, chars[i]);
    }

    /// <summary>Lets the last digit finish first.</summary>
    public void ScheduleDigitsToTransition(int lastChangedIndex)
    {
        // Unchanged digits below the highest changed one are included: from 105 to 205 three slots
        // go blank. The length check covers numbers with more digits than slots.
        for (var i = 0; i <= lastChangedIndex && i < DigitsInReverse.Length; i++)
        {
            // With 0.5 s per digit, the slots finish after 0.5, 1 and 1.5 s.
            m_RemainingTimes[i] = (i + 1) * Config.digitTransitionDuration;
            Show(i, kTransitionChar, Config.transitionAnimationName);
        }
    }

    private void SetToIdle(int index, char digit)
    {
        m_RemainingTimes[index] = 0;
        Show(index, digit, Config.idleAnimationName);
    }

    private void Show(int index, char digit, string animationName) =>
        (DigitsInReverse[index].Char, DigitsInReverse[index].AnimationName) = (digit, animationName);
}

namespace Marrowick.Game;

/// <summary>
/// Steps through named states during a countdown. One state may loop, to fill the time that the others leave.
/// </summary>
public sealed class CountdownStateSchedule
{
    private string[] m_StateNames = [];

    /// <summary>Remaining time in seconds below which each state begins.</summary>
    private float[] m_TimeRemainingTriggers = [];

    private int m_StateIndex = -1;
    private int m_LoopingIndex = -1;

    /// <summary>Receives the name of the new state and whether it loops.</summary>
    public event Action<string, bool>? OnStateChanged;

    public event Action? OnSequenceCompleted;

    public static float CalculateTotalDuration(
        IReadOnlyDictionary<string, float> stateDurations, IReadOnlyList<string> stateNames) =>
        stateNames.Sum(name => stateDurations.GetValueOrDefault(name));

    /// <param name="stateDurations">Duration of each state in seconds.</param>
    /// <param name="totalTime">Total countdown in seconds.</param>
    /// <param name="loopAtIndex">Index of the looping state, or -1.</param>
    public void Start(
        IReadOnlyDictionary<string, float> stateDurations,
        IReadOnlyList<string> stateNames,
        float totalTime,
        int loopAtIndex = -1)
    {
        m_StateIndex = -1;
        m_LoopingIndex = loopAtIndex;
        m_StateNames = [.. stateNames];
        m_TimeRemainingTriggers = new float[m_StateNames.Length];
        var sum = 0f;
        for (var i = m_StateNames.Length - 1; i >= 0; i--)
            m_TimeRemainingTriggers[i] = sum += stateDurations.GetValueOrDefault(m_StateNames[i]);
        for (var i = 0; i <= loopAtIndex && totalTime > sum; i++)
            m_TimeRemainingTriggers[i] += totalTime - sum;
        if (m_StateNames.Length > 0)
            Enter(0);
    }

    /// <summary>Advances by at most one state per call, so that none is skipped.</summary>
    public void Update(float timeRemaining)
    {
        if (m_StateIndex < 0)
            return;
        var next = m_StateIndex + 1;
        if (timeRemaining <= 0)
        {
            m_StateIndex = -1;
            OnSequenceCompleted?.Invoke();
        }
        else if (next < m_StateNames.Length && timeRemaining < m_TimeRemainingTriggers[next])
        {
            Enter(next);
        }
    }

    private void Enter(int index)
    {
        m_StateIndex = index;
        OnStateChanged?.Invoke(m_StateNames[index], index == m_LoopingIndex);
    }
}

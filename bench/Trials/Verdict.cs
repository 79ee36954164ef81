namespace Marrowick.Trials;

/// <summary>Counts what has held and what has not. From any thread.</summary>
internal sealed class Verdict
{
    private int m_Passed;
    private int m_Failed;
    private int m_Untried;

    /// <param name="fault">Null when it has held.</param>
    public void Add(string what, string? fault)
    {
        Interlocked.Increment(ref fault is null ? ref m_Passed : ref m_Failed);
        Console.WriteLine(fault is null ? $"ok      {what}" : $"FAILED  {what}: {fault}");
    }

    /// <summary>What was not tried has not held.</summary>
    public void LeaveOut(string what, int count, string reason)
    {
        Interlocked.Add(ref m_Untried, count);
        Console.WriteLine($"NOT TRIED  {what}: {reason}");
    }

    /// <returns>Whether all has held.</returns>
    public bool Close()
    {
        Console.WriteLine($"{m_Passed} passed, {m_Failed} failed{(m_Untried > 0 ? $", {m_Untried} not tried" : "")}");
        return m_Passed > 0 && m_Failed + m_Untried == 0;
    }
}

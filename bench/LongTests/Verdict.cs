namespace Marrowick.LongTests;

/// <summary>Counts passed and failed checks. Thread-safe.</summary>
internal sealed class Verdict
{
    private int m_Passed;
    private int m_Failed;
    private int m_Untried;

    /// <param name="fault">Null if the check has passed.</param>
    public void Add(string what, string? fault)
    {
        Interlocked.Increment(ref fault is null ? ref m_Passed : ref m_Failed);
        Console.WriteLine(fault is null ? $"ok      {what}" : $"FAILED  {what}: {fault}");
    }

    /// <summary>Records skipped checks as failed.</summary>
    public void LeaveOut(string what, int count, string reason)
    {
        Interlocked.Add(ref m_Untried, count);
        Console.WriteLine($"NOT TRIED  {what}: {reason}");
    }

    /// <returns>Returns whether all checks have passed.</returns>
    public bool Close()
    {
        Console.WriteLine($"{m_Passed} passed, {m_Failed} failed{(m_Untried > 0 ? $", {m_Untried} not tried" : "")}");
        return m_Passed > 0 && m_Failed + m_Untried == 0;
    }
}

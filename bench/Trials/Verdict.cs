namespace Marrowick.Trials;

/// <summary>Counts what has held and what has not. From any thread.</summary>
internal sealed class Verdict
{
    private int m_Passed;
    private int m_Failed;

    /// <param name="fault">Null when it has held.</param>
    public void Add(string what, string? fault)
    {
        Interlocked.Increment(ref fault is null ? ref m_Passed : ref m_Failed);
        Console.WriteLine(fault is null ? $"ok      {what}" : $"FAILED  {what}: {fault}");
    }

    /// <returns>Whether all has held.</returns>
    public bool Close()
    {
        Console.WriteLine($"{m_Passed} passed, {m_Failed} failed");
        return m_Passed > 0 && m_Failed == 0;
    }
}

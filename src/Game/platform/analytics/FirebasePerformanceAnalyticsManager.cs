namespace Marrowick.Game;

/// <summary>Hands out numbers for pieces of work whose time is measured by a service. There is none here.</summary>
public sealed class FirebasePerformanceAnalyticsManager : ASingleton<FirebasePerformanceAnalyticsManager>
{
    private const int NumIds = 999999;

    private int m_PerformanceTraceCounter;
    private int m_HttpTraceCounter;

    /// <summary>Whether a service measures.</summary>
    internal bool m_Initialized { get; set; }

    /// <returns>-1 while no service measures.</returns>
    public int StartTrace(string traceName) => Next(ref m_PerformanceTraceCounter);

    /// <returns>-1 while no service measures.</returns>
    public int StartHttpTrace(string url, HttpMethod method) => Next(ref m_HttpTraceCounter);

    private int Next(ref int counter) => m_Initialized ? counter = (counter + 1) % NumIds : -1;
}

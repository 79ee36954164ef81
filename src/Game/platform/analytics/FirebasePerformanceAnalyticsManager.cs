namespace Marrowick.Game;

/// <summary>Provides ids for performance traces of an external service, which does not exist here.</summary>
public sealed class FirebasePerformanceAnalyticsManager : ASingleton<FirebasePerformanceAnalyticsManager>
{
    private const int NumIds = 999999;

    private int m_PerformanceTraceCounter;
    private int m_HttpTraceCounter;

    /// <summary>Whether the service is available.</summary>
    internal bool m_Initialized { get; set; }

    /// <returns>-1 without a service.</returns>
    public int StartTrace(string traceName) => Next(ref m_PerformanceTraceCounter);

    /// <returns>-1 without a service.</returns>
    public int StartHttpTrace(string url, HttpMethod method) => Next(ref m_HttpTraceCounter);

    private int Next(ref int counter) => m_Initialized ? counter = (counter + 1) % NumIds : -1;
}

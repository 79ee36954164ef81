namespace Marrowick.Game;

/// <summary>What is measured.</summary>
public static class PerformanceTraceConstants
{
    public const string kOpenBundleTraceName = "open_bundle";
}

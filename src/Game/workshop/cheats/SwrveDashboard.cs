/*
 * Provides the entry points of a dashboard as methods with empty bodies, so the dashboard button
 * in CheatsView can call Show, and neither that call nor the other two methods load or display
 * anything.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Page for campaign messages. Empty, because there is no such service.</summary>
public sealed class SwrveDashboard : Component
{
    [Authored] internal Label m_EnvironmentValueLabel;
    [Authored] internal ScrollView m_SwrveInfoScrollView;
    [Authored] internal Font m_LabelFont;

    public static void Show() { }

    public static void OnDataLoaded(
        string environment, List<string> campaigns, List<string> segments, List<string> properties) { }

    public void BuildStringListScrollView(
        ScrollView view, List<string> campaigns, List<string> segments, List<string> properties, float labelHeight,
        int fontSize) { }
}

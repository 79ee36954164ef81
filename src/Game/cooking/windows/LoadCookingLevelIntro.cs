/*
 * A tap on the sign first requests the event instances, and the callback calls LoadLevelIntro
 * again to open the intro. Later taps open it directly, and taps during a request or before the
 * bundles are loaded do nothing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the running cooking event from its sign in town, after asking the server for it.</summary>
public sealed class LoadCookingLevelIntro : Component
{
    [Authored] internal AssetRequirementSet m_RequiredBundleSet;

    private bool m_RefreshSuccess;
    private bool m_IsRefreshing;
    private int m_Attempts = 5;

    public void LoadLevelIntro()
    {
        if (m_IsRefreshing || !m_RequiredBundleSet.IsLoaded())
            return;
        if (m_RefreshSuccess)
        {
            CookingUtils.LoadLevelIntro(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking));
            return;
        }
        if (m_Attempts-- <= 0)
            return;
        m_IsRefreshing = true;
        LTEventManager.Instance.RefreshEventInstances(force: true, _ =>
        {
            (m_IsRefreshing, m_RefreshSuccess) = (false, true);
            // Both flags are updated before this call, so it reaches the opening branch instead of
            // sending another request.
            if (Live.Exists(this))
                LoadLevelIntro();
        });
    }
}

/*
 * Keeps one copy of the template together with the controller found in it.
 * GetSplatScreenController builds them on demand through SetupSplatScreen, which removes the
 * earlier copy first, and TryDisableSplatScreen drops both, so the next request builds them anew.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates and removes the splash effect.</summary>
public sealed class SplatScreenManager : SingletonBehaviour<SplatScreenManager>
{
    /// <summary>Template with a <see cref="SplatScreenController"/>.</summary>
    [Authored] internal SceneObject splatScreenNodePrefab;

    private SceneObject? m_SplatScreenNode;
    private SplatScreenController? m_SplatScreenController;

    /// <summary>Returns the controller, creating it if necessary.</summary>
    public SplatScreenController? GetSplatScreenController()
    {
        // Also true after a failed setup, so each further call tries again and may still return
        // null.
        if (m_SplatScreenController == null)
            SetupSplatScreen();
        return m_SplatScreenController;
    }

    public void SetupSplatScreen()
    {
        TryDisableSplatScreen();
        m_SplatScreenNode = splatScreenNodePrefab.Copy();
        m_SplatScreenController =
            m_SplatScreenNode == null ? null : m_SplatScreenNode.FindBelow<SplatScreenController>(withInactive: true);
        // The copy stays referenced even without a controller, so the next setup or disable can
        // destroy it.
        if (m_SplatScreenController == null)
            DebugUtils.LogError(
                "SplatScreenManager:SetupScreenController -- SplatScreenController not found", context: this);
        else
            m_SplatScreenController.Init();
    }

    public void TryDisableSplatScreen()
    {
        GameObjectUtils.SafeDestroy(m_SplatScreenNode);
        (m_SplatScreenNode, m_SplatScreenController) = (null, null);
    }
}

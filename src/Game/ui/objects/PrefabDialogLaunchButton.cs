using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a dialog, which is made out of its template when it is first needed.</summary>
public sealed class PrefabDialogLaunchButton : Component
{
    [Authored] internal SceneObject? dialogPrefab;
    private SceneObject? m_Dialog;

    /// <summary>For a button.</summary>
    public void OnButtonClicked()
    {
        if (m_Dialog == null && dialogPrefab != null)
            m_Dialog = dialogPrefab.Copy();
        GameObjectUtils.LazySetActive(m_Dialog, true);
    }
}

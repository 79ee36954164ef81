using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a dialog, which is created from its template on first use.</summary>
public sealed class PrefabDialogLaunchButton : Component
{
    [Authored] internal SceneObject dialogPrefab;
    private SceneObject? m_Dialog;

    /// <summary>Button handler.</summary>
    public void OnButtonClicked()
    {
        if (m_Dialog == null)
            m_Dialog = dialogPrefab.Copy();
        GameObjectUtils.LazySetActive(m_Dialog, true);
    }
}

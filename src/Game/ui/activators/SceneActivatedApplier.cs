using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables an effect while certain scenes are active.</summary>
public sealed class SceneActivatedApplier : Component
{
    [Authored] internal AApplyToggleBehaviour m_Applier;

    /// <summary>Disables the effect in these scenes and enables it in all others.</summary>
    [Authored] internal bool m_Inverted;

    /// <summary>Scenes in addition to that of the effect itself.</summary>
    [Authored] internal string[] m_AdditionalApplierSceneNames = [];

    /// <summary>Scenes that do not affect the state.</summary>
    [Authored] internal string[] m_SceneNamesToIgnore = [];

    private bool m_WillChange;
    private bool m_Applicable;

    protected override void Enabled() => Runtime.Scenes.ActiveSceneChanged += ActiveSceneChanged;

    protected override void Disabled() => Runtime.Scenes.ActiveSceneChanged -= ActiveSceneChanged;

    /// <summary>Waits a frame, so that all objects of the new scene exist.</summary>
    protected override void Frame()
    {
        if (!m_WillChange)
            return;
        m_WillChange = false;
        m_Applier.Applying = m_Applicable;
    }

    private void ActiveSceneChanged(Scene? previous, Scene next)
    {
        if (IsIgnored(previous) || IsIgnored(next))
            return;
        var isApplicable = IsAnApplierScene(next);
        if (!isApplicable && !IsAnApplierScene(previous))
            return;
        m_WillChange = true;
        m_Applicable = isApplicable != m_Inverted;
    }

    private bool IsIgnored(Scene? scene) => scene is not null && m_SceneNamesToIgnore.Contains(scene.Name);

    private bool IsAnApplierScene(Scene? scene) => scene is not null
        && (m_Applier.SceneObject.Scene == scene || m_AdditionalApplierSceneNames.Contains(scene.Name));
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches an effect on while certain scenes are the active one.</summary>
public sealed class SceneActivatedApplier : Component
{
    [Authored] internal AApplyToggleBehaviour? m_Applier;

    /// <summary>Off in its scenes, on in the others.</summary>
    [Authored] internal bool m_Inverted;

    /// <summary>Besides the scene of the effect itself.</summary>
    [Authored] internal string[] m_AdditionalApplierSceneNames = [];

    /// <summary>Their coming and going changes nothing.</summary>
    [Authored] internal string[] m_SceneNamesToIgnore = [];

    private bool m_WillChange;
    private bool m_Applicable;

    protected override void Enabled() => Runtime.Scenes.ActiveSceneChanged += ActiveSceneChanged;

    protected override void Disabled() => Runtime.Scenes.ActiveSceneChanged -= ActiveSceneChanged;

    /// <summary>A frame after the change all that the new scene brings along is there.</summary>
    protected override void Frame()
    {
        if (!m_WillChange)
            return;
        m_WillChange = false;
        if (m_Applier != null)
            m_Applier.Applying = m_Applicable;
    }

    private void ActiveSceneChanged(Scene? previous, Scene next)
    {
        if (m_Applier == null || IsIgnored(previous) || IsIgnored(next))
            return;
        var isApplicable = IsAnApplierScene(next);
        if (!isApplicable && !IsAnApplierScene(previous))
            return;
        m_WillChange = true;
        m_Applicable = isApplicable != m_Inverted;
    }

    private bool IsIgnored(Scene? scene) => scene is not null && m_SceneNamesToIgnore.Contains(scene.Name);

    private bool IsAnApplierScene(Scene? scene) => scene is not null
        && (m_Applier!.SceneObject.Scene == scene || m_AdditionalApplierSceneNames.Contains(scene.Name));
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A button that opens a screen, as soon as all that it needs is there.</summary>
public sealed class DLCScenePusher : Component
{
    [Authored] internal Button? m_LoadButton;
    [Authored] internal AssetRequirementSet? m_RequiredBundleSet;

    /// <summary>"bundle:scene".</summary>
    [Authored] internal string m_SceneToPush = "";

    public void PushScene()
    {
        if (AssetRequirementSet.VerifyLoaded(m_RequiredBundleSet))
            SceneManager.Instance.TryPushScene(m_SceneToPush);
    }

    protected override void Enabled()
    {
        if (m_LoadButton != null)
            m_LoadButton.Clicked.Add(PushScene);
    }

    protected override void Disabled()
    {
        if (m_LoadButton != null)
            m_LoadButton.Clicked.Remove(PushScene);
    }
}

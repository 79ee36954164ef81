/*
 * Pushes the configured scene when its button is clicked, provided that VerifyLoaded returns true
 * for the required set.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button that opens a screen once its assets have loaded.</summary>
public sealed class DLCScenePusher : Component
{
    [Authored] internal Button m_LoadButton;
    [Authored] internal AssetRequirementSet? m_RequiredBundleSet;

    /// <summary>Path as "bundle:scene".</summary>
    [Authored] internal string m_SceneToPush = "";

    /// <summary>
    /// A click that fails the check pushes nothing and is not remembered, so the player has to
    /// click again.
    /// </summary>
    public void PushScene()
    {
        if (AssetRequirementSet.VerifyLoaded(m_RequiredBundleSet))
            SceneManager.Instance.TryPushScene(m_SceneToPush);
    }

    protected override void Enabled() => m_LoadButton.Clicked.Add(PushScene);

    protected override void Disabled() => m_LoadButton.Clicked.Remove(PushScene);
}

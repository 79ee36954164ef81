using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button that opens the screen for linking devices. Hidden where no device can be linked.</summary>
public sealed class LinkDeviceScenePusher : Component
{
    [Authored] internal Button m_LinkDeviceSceneButton;

    protected override void Enabled()
    {
        m_LinkDeviceSceneButton.SceneObject.IsActive = LinkDeviceView.IsAvailable;
        m_LinkDeviceSceneButton.Clicked.Add(PushLinkDeviceScene);
    }

    protected override void Disabled() => m_LinkDeviceSceneButton.Clicked.Remove(PushLinkDeviceScene);

    private static void PushLinkDeviceScene()
    {
        SceneManager.Instance.PushScene(ScenePaths.kLinkDevice);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
    }
}

/*
 * Plays a tap sound and pushes the dig info scene on top when OnInfoButtonPressed is called.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the digs.</summary>
public sealed class VovadazInfoModalButton : Component
{
    public void OnInfoButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        SceneManager.Instance.PushScene(ScenePaths.kVovadazTreasureInfoModal);
    }
}

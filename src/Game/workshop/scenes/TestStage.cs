/*
 * Switches off the enabled cameras and root canvases of the other open scenes while this component
 * is enabled, and switches them on again when it is disabled. The array keeps just the items that
 * were switched off here, so those that were already off stay off.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides the town and menus below a test scene with world objects.</summary>
public sealed class TestStage : Component
{
    [Authored] internal Camera m_Camera = null!;

    private Component[] m_Hidden = [];

    protected override void Enabled()
    {
        var scenes = Runtime.Scenes.All.Where(scene => scene != SceneObject.Scene).ToArray();
        m_Hidden =
        [
            .. scenes.SelectMany(static scene => scene.FindAll<Camera>()).Where(static camera => camera.IsEnabled),
            .. scenes.SelectMany(static scene => scene.FindAll<Canvas>())
                .Where(static canvas => canvas.IsEnabled && canvas.Root == canvas),
        ];
        Array.ForEach(m_Hidden, static hidden => hidden.IsEnabled = false);
    }

    /// <summary>Scenes opened above others have no main camera.</summary>
    protected override void Started() => m_Camera.SceneObject.Tag = "MainCamera";

    protected override void Disabled()
    {
        // Items may have been destroyed in the meantime, for example with their scene.
        foreach (var hidden in m_Hidden.Where(Live.Exists))
            hidden.IsEnabled = true;
    }
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps a canvas interactive while another scene is on top or scenes change. Belongs on the object of the raycaster.
/// </summary>
public sealed class AlwaysEnableRaycaster : Component
{
    [Authored] internal CanvasRayCaster? raycaster;

    protected override void Frame()
    {
        if (raycaster != null)
            raycaster.IsEnabled = true;
    }
}

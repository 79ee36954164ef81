using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps a canvas in reach of the fingers, also while another scene is on top or scenes come and go. It sits on the
/// object of the caster.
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

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates an object while another one is active.</summary>
public sealed class SlaveEnabler : Component
{
    [Authored] internal SceneObject source;
    [Authored] internal SceneObject target;

    /// <summary>Activates it while the other one is inactive.</summary>
    [Authored] internal bool invert;

    /// <summary>Ignores whether the source's parents are active.</summary>
    [Authored] internal bool sourceActiveSelf;

    protected override void Frame() =>
        SceneNodeView.SetActive(target, (sourceActiveSelf ? source.IsActive : source.IsActiveInTree) != invert);
}

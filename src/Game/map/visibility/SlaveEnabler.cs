using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets something be there while another thing is.</summary>
public sealed class SlaveEnabler : Component
{
    [Authored] internal SceneObject? source;
    [Authored] internal SceneObject? target;

    /// <summary>While it is not.</summary>
    [Authored] internal bool invert;

    /// <summary>Whatever is above the source.</summary>
    [Authored] internal bool sourceActiveSelf;

    protected override void Frame()
    {
        if (source != null && target != null)
            SceneNodeView.SetActive(target, (sourceActiveSelf ? source.IsActive : source.IsActiveInTree) != invert);
    }
}

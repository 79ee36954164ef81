using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets a figure's skin each time this component is enabled.</summary>
public sealed class SetSpineSkin : Component
{
    [Authored] internal string skinName = "";

    /// <summary>Null for the component's own object.</summary>
    [Authored] internal SceneObject? target;

    public void SetSkin()
    {
        var figure = (target == null ? SceneObject : target).GetComponent<SkeletonAnimation>();
        if (figure != null)
            SkeletonUtils.SetSkin(figure, skinName);
    }

    protected override void Enabled() => SetSkin();
}

using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses a figure each time that this appears.</summary>
public sealed class SetSpineSkin : Component
{
    [Authored] internal string skinName = "";

    /// <summary>None: its own object.</summary>
    [Authored] internal SceneObject? target;

    public void SetSkin()
    {
        var figure = (target == null ? SceneObject : target).GetComponent<SkeletonAnimation>();
        if (figure != null)
            SkeletonUtils.SetSkin(figure, skinName);
    }

    protected override void Enabled() => SetSkin();
}

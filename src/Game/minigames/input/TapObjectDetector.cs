using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hears clicks on its object, and tells on which one below that.</summary>
public sealed class TapObjectDetector : Component, ITapObjectDetector
{
    public Action<SceneObject>? OnPointerClickObject { get; set; }

    protected override void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Hit is { } hit)
            InvokeUtils.ProtectedInvoke(OnPointerClickObject, hit.Target);
    }
}

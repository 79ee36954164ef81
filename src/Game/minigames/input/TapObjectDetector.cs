using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Detects clicks on its object, and reports which child was hit.</summary>
public sealed class TapObjectDetector : Component, ITapObjectDetector
{
    public Action<SceneObject>? OnPointerClickObject { get; set; }

    protected override void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Hit is { } hit)
            InvokeUtils.ProtectedInvoke(OnPointerClickObject, hit.Target);
    }
}

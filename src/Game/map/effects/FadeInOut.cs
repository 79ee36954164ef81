using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades what is drawn on an object. For now it is there or gone at once.</summary>
[Unbuilt("town")]
public sealed class FadeInOut : Component
{
    public void Init(
        bool fadeIn, float time, bool includeChildren, Action? onComplete = null, bool halfTransparent = false) =>
        InvokeUtils.ProtectedInvoke(onComplete);

    public void InstantChage(
        bool fadeIn, bool includeChildren, Action? onComplete = null, bool halfTransparent = false) =>
        InvokeUtils.ProtectedInvoke(onComplete);

    public void DestroySelf() => Destroy();
}

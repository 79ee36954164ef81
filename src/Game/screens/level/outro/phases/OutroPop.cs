using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Pop animation of outro elements: they grow past their size and then settle, or shrink away. Each object runs one
/// such animation at a time. Skipping jumps to the end without sound; null objects are ignored. Times are in seconds.
/// </summary>
internal readonly record struct OutroPop(float Delay, float UpTime, float DownTime, float Peak, float Rest = 1)
{
    private const float Tiny = 0.001f;

    public void Show(SceneObject? node, bool skip, string sound = "", Action? onShown = null)
    {
        if (!Prepare(node, isActive: skip))
            return;
        node!.Transform.LocalScale = skip ? new Vector3(Rest, Rest, 1) : new Vector3(Tiny, Tiny, 1);
        Run(node, skip, Rest, onShown, () =>
        {
            node.IsActive = true;
            AudioUtils.Play(sound);
        });
    }

    public void Hide(SceneObject? node, bool skip, Action? onHidden = null)
    {
        if (!Prepare(node, isActive: node != null && node.IsActive))
            return;
        Run(node!, skip, Tiny, () =>
        {
            node!.IsActive = false;
            InvokeUtils.ProtectedInvoke(onHidden);
        }, static () => { });
    }

    private static bool Prepare(SceneObject? node, bool isActive)
    {
        if (node == null)
            return false;
        Runtime.Tweens.Kill(node);
        node.IsActive = isActive;
        return true;
    }

    private void Run(SceneObject node, bool skip, float end, Action? onEnd, Action onBegin)
    {
        if (skip)
        {
            InvokeUtils.ProtectedInvoke(onEnd);
            return;
        }
        new Sequence()
            .AppendInterval(Delay)
            .AppendCall(onBegin)
            .Append(node.Transform.TweenScale(Peak, UpTime))
            .Append(node.Transform.TweenScale(end, DownTime))
            .OnEnd(() => InvokeUtils.ProtectedInvoke(onEnd))
            .Named(node)
            .BoundTo(node);
    }
}

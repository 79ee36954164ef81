using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A thing in town that a scene waits for the player to tap.</summary>
public sealed class CutsceneWaitForTap_MapTap : MapTap
{
    [Authored] internal MapInputFilterContext inputContext = MapInputFilterContext.Default;
    [Authored] internal MapInputFilterType inputType = MapInputFilterType.IdleWorld;

    private readonly List<TapNode> registeredTapNodes = [];

    public override MapInputFilterContext InputFilterContext => inputContext;

    public override MapInputFilterType InputFilterType => inputType;

    public void RegisterCutsceneNode(RuntimeWaitForTapNode node, Action onTapCallback)
    {
        var known = registeredTapNodes.FindIndex(one => one.node == node);
        if (known >= 0)
            registeredTapNodes[known] = new(node, onTapCallback);
        else
            registeredTapNodes.Add(new(node, onTapCallback));
    }

    public void UnregisterCutsceneNode(RuntimeWaitForTapNode node) =>
        registeredTapNodes.RemoveAll(one => one.node == node);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap || registeredTapNodes.Count == 0)
            return false;
        foreach (var (_, onTap) in registeredTapNodes.ToArray().Reverse())
            InvokeUtils.ProtectedInvoke(onTap);
        return true;
    }

    private readonly record struct TapNode(RuntimeWaitForTapNode node, Action onTap);
}

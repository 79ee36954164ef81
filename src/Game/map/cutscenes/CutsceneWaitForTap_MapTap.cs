/*
 * Passes a tap on this object to the cutscene nodes waiting for it. Nodes register with a callback
 * and stay registered until they unregister, so a tap by itself removes nothing. With no node
 * registered, the tap is reported as not handled.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object in town that a cutscene waits for the player to tap.</summary>
public sealed class CutsceneWaitForTap_MapTap : MapTap
{
    [Authored] internal MapInputFilterContext inputContext = MapInputFilterContext.Default;
    [Authored] internal MapInputFilterType inputType = MapInputFilterType.IdleWorld;

    private readonly List<TapNode> m_RegisteredTapNodes = [];

    public override MapInputFilterContext InputFilterContext => inputContext;

    public override MapInputFilterType InputFilterType => inputType;

    public void RegisterCutsceneNode(RuntimeWaitForTapNode node, Action onTapCallback)
    {
        // Registering a node again replaces its callback, so one tap does not call it twice.
        var known = m_RegisteredTapNodes.FindIndex(one => one.node == node);
        if (known >= 0)
            m_RegisteredTapNodes[known] = new(node, onTapCallback);
        else
            m_RegisteredTapNodes.Add(new(node, onTapCallback));
    }

    public void UnregisterCutsceneNode(RuntimeWaitForTapNode node) =>
        m_RegisteredTapNodes.RemoveAll(one => one.node == node);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap || m_RegisteredTapNodes.Count == 0)
            return false;
        // Loops over a copy, because a callback may register or unregister nodes during the loop.
        // The node registered last comes first.
        foreach (var (_, onTap) in m_RegisteredTapNodes.ToArray().Reverse())
            InvokeUtils.ProtectedInvoke(onTap);
        return true;
    }

    private readonly record struct TapNode(RuntimeWaitForTapNode node, Action onTap);
}

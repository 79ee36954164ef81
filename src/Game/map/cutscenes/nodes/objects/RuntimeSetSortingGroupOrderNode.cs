/*
 * Sets the drawing order of an object through its SortingGroup on activation, or switches that
 * group off. OnStep only finishes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeSetSortingGroupOrderNode(SetSortingGroupOrderNode node)
    : RuntimeBaseNode<SetSortingGroupOrderNode>(node)
{
    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var thing = runtimeMapCutscene.Read(Node.gameObjectParam).gameObjectValue;
        if (thing == null)
            return;
        var group = thing.GetComponent<SortingGroup>();
        // Disabling never adds a group, and the order parameter isn't read.
        if (Node.disableSorting)
        {
            if (group != null)
                group.IsEnabled = false;
            return;
        }
        if (group == null)
            group = thing.AddComponent<SortingGroup>();
        // An existing group may have been switched off earlier, which would leave the new order
        // without effect.
        group.IsEnabled = true;
        group.SortingOrder = runtimeMapCutscene.Read(Node.orderParam).intValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);
}

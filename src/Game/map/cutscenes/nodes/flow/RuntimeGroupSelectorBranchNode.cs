/*
 * Branches on the current design of a map group. It finishes first, then fires either the default
 * output or the not-default one, the latter followed by the outputs of matching states.
 */
namespace Marrowick.Game;

public sealed class RuntimeGroupSelectorBranchNode(GroupSelectorBranchNode node)
    : RuntimeBaseNode<GroupSelectorBranchNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        Finish(runtimeMapCutscene);
        var name = runtimeMapCutscene.Read(Node.mapGroupParam).stringValue;
        var groupId = MapManager.GetMapItemGroupIdFromName(name);
        if (groupId < 1)
        {
            DebugUtils.LogError($"Map group not found [{name}]");
            return NodeStepResult.Done;
        }
        var stateId = MapManager.GetCurrentStateIdForGroup(groupId);
        // A negative id means that no design is set, which counts as the default.
        if (stateId < 0)
        {
            runtimeMapCutscene.FireOutput(this, GroupSelectorBranchNode.kOutputDefault);
            return NodeStepResult.Done;
        }
        // Fired before the item is looked up, so it goes out even when the item is missing.
        runtimeMapCutscene.FireOutput(this, GroupSelectorBranchNode.kOutputNotDefault);
        if (MapManager.GetMapItemFromId(stateId) is not { } item)
        {
            DebugUtils.LogError("Map Group not found on server data!");
            return NodeStepResult.Done;
        }
        var isBuilding = MapManager.IsGroupBuilding(groupId);
        for (var i = 0; i < Node.states.Count; i++)
        {
            // The state at index i has port 3 + i, so the third one is port 5. While the group is
            // building, the design's name and the construction name can both match.
            if (Node.states[i] == item.name || isBuilding && Node.states[i] == GroupSelector.ConstructionName)
                runtimeMapCutscene.FireOutput(this, GroupSelectorBranchNode.kOutputStates + i);
        }
        return NodeStepResult.Done;
    }
}

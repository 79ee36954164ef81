using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFindGroupSelectorNode(FindGroupSelectorNode node)
    : RuntimeBaseNode<FindGroupSelectorNode>(node)
{
    private SceneObject? foundGameObject;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var groupName = runtimeMapCutscene.Read(Node.mapGroupParam).stringValue;
        var stateName = Node.findChildState ? runtimeMapCutscene.Read(Node.mapStateParam).stringValue : null;
        foundGameObject = Select(MapSceneManager.Instance.GetGroupSelectors(groupName) ?? [], stateName);
        if (foundGameObject == null && Node.searchInactiveGroups)
        {
            foundGameObject = Select(
                Runtime.Scenes.FindAllExisting<GroupSelector>().Where(one => one.GroupName == groupName), stateName);
        }
        if (foundGameObject == null)
        {
            DebugUtils.LogError($"FindGroupSelectorNode couldn't find a group selector with name: {groupName}"
                + (stateName is null ? "" : $" and child {stateName}"));
        }
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (foundGameObject != null)
            runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(foundGameObject));
        return Finish(runtimeMapCutscene);
    }

    private static SceneObject? Select(IEnumerable<GroupSelector> selectors, string? stateName) => selectors
        .Where(static selector => selector.SceneObject.Scene is { Roots.Count: > 0 })
        .Select(selector => stateName is null ? selector.SceneObject : selector.SceneObject.FindChild(stateName))
        .FirstOrDefault(static found => found != null);
}

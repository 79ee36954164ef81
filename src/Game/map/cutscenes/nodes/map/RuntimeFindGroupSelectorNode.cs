using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFindGroupSelectorNode(FindGroupSelectorNode node)
    : RuntimeBaseNode<FindGroupSelectorNode>(node)
{
    private bool m_IsLoading;

    /// <summary>The part of the town in which the place lies may have to be loaded. It stays until the scene ends.</summary>
    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var town = MapStreamingManager.Instance;
        var chunks = town == null
            ? []
            : town.GetChunksWithGroupSelector(runtimeMapCutscene.Read(Node.mapGroupParam).stringValue);
        if (chunks.Count == 0)
            return;
        m_IsLoading = true;
        town!.ForceLoadChunks(chunks, locks =>
        {
            runtimeMapCutscene.AddCleanupAction(() => MapStreamingUtils.ReleaseAllLoadLocks(locks));
            m_IsLoading = false;
        });
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_IsLoading)
            return NodeStepResult.Busy;
        var groupName = runtimeMapCutscene.Read(Node.mapGroupParam).stringValue;
        var stateName = Node.findChildState ? runtimeMapCutscene.Read(Node.mapStateParam).stringValue : null;
        var found = Select(MapSceneManager.Instance.GetGroupSelectors(groupName) ?? [], stateName);
        if (found == null && Node.searchInactiveGroups)
        {
            found = Select(
                Runtime.Scenes.FindAllExisting<GroupSelector>().Where(one => one.GroupName == groupName), stateName);
        }
        if (found != null)
        {
            runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(found));
        }
        else
        {
            DebugUtils.LogError($"FindGroupSelectorNode couldn't find a group selector with name: {groupName}"
                + (stateName is null ? "" : $" and child {stateName}"));
        }
        return Finish(runtimeMapCutscene);
    }

    private static SceneObject? Select(IEnumerable<GroupSelector> selectors, string? stateName) => selectors
        .Where(static selector => selector.SceneObject.Scene is { Roots.Count: > 0 })
        .Select(selector => stateName is null ? selector.SceneObject : selector.SceneObject.FindChild(stateName))
        .FirstOrDefault(static found => found != null);
}

/*
 * Finds the object of a GroupSelector, or a child state below it, and binds it to a name in the
 * cutscene. OnActivate forces the chunks that hold the group to load, and the load callback clears
 * m_IsWaiting. OnStep stays busy until then, searches once and finishes whether or not anything
 * was found.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFindGroupSelectorNode(FindGroupSelectorNode node)
    : RuntimeBaseNode<FindGroupSelectorNode>(node)
{
    private bool m_IsWaiting;

    /// <summary>Loads the map chunk, which stays loaded until the cutscene ends.</summary>
    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var town = MapStreamingManager.Instance;
        var chunks = town == null
            ? []
            : town.GetChunksWithGroupSelector(runtimeMapCutscene.Read(Node.mapGroupParam).stringValue);
        // Set before the load is requested, because the callback clears it. With no streaming
        // manager or no matching chunk it is false, and the first OnStep searches at once.
        m_IsWaiting = chunks.Count > 0;
        if (!m_IsWaiting)
            return;
        town!.ForceLoadChunks(chunks, loadLocks =>
        {
            runtimeMapCutscene.AddCleanupAction(() => MapStreamingUtils.ReleaseAllLoadLocks(loadLocks));
            m_IsWaiting = false;
        });
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_IsWaiting)
            return NodeStepResult.Busy;
        var foundGameObject = Find(runtimeMapCutscene);
        // A failed search leaves the binding untouched; Find has already logged it.
        if (foundGameObject != null)
            runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(foundGameObject));
        return Finish(runtimeMapCutscene);
    }

    /// <summary>
    /// Takes the first match among selectors whose scene has root objects. With a state name, a
    /// selector without that child is passed over, so a later one of the same group can still
    /// match.
    /// </summary>
    private static SceneObject? Select(IEnumerable<GroupSelector> selectors, string? stateName) => selectors
        .Where(static selector => selector.SceneObject.Scene is { Roots.Count: > 0 })
        .Select(selector => stateName is null ? selector.SceneObject : selector.SceneObject.FindChild(stateName))
        .FirstOrDefault(static found => found != null);

    private SceneObject? Find(RuntimeMapCutscene run)
    {
        var groupName = run.Read(Node.mapGroupParam).stringValue;
        var stateName = Node.findChildState ? run.Read(Node.mapStateParam).stringValue : null;
        var found = Select(MapSceneManager.Instance.GetGroupSelectors(groupName) ?? [], stateName);
        if (found == null && Node.searchInactiveGroups)
        {
            // The fallback looks through the selectors of all groups, so it has to filter by group
            // name itself.
            found = Select(
                Runtime.Scenes.FindAllExisting<GroupSelector>().Where(one => one.GroupName == groupName), stateName);
        }
        if (found == null)
        {
            DebugUtils.LogError($"FindGroupSelectorNode couldn't find a group selector with name: {groupName}"
                + (stateName is null ? "" : $" and child {stateName}"));
        }
        return found;
    }
}

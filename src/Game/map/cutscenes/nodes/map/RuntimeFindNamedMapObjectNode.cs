/*
 * Finds a named map object and binds it to a name in the cutscene, loading its chunk first if the
 * node asks for that. OnActivate requests the load and OnStep stays busy until the callback clears
 * m_WaitingForLoadLocks. OnStep then searches once, finishes, and fires a found or not found
 * output if the node has them.
 */
namespace Marrowick.Game;

public sealed class RuntimeFindNamedMapObjectNode(FindNamedMapObjectNode node)
    : RuntimeBaseNode<FindNamedMapObjectNode>(node)
{
    private bool m_WaitingForLoadLocks;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var town = MapStreamingManager.Instance;
        // The flag stays false on this path, so the first OnStep searches without waiting.
        if (!Node.loadLockChunk || town == null)
            return;
        // Raised before the load is requested, since the callback lowers it again.
        m_WaitingForLoadLocks = true;
        var name = runtimeMapCutscene.Read(Node.mapObjectName).stringValue;
        var chunks = town.GetChunksWithNamedMapObject(name);
        if (chunks.Count != 1)
        {
            DebugUtils.LogError("A NamedMapObject should have exactly 1 index in the chunk list.  "
                + $"Instead [{name}] has: {chunks.Count}. If this object isn't in a chunk, don't enable Load Object.");
        }
        town.ForceLoadChunks(chunks, loadLocks =>
        {
            runtimeMapCutscene.AddCleanupAction(() => MapStreamingUtils.ReleaseAllLoadLocks(loadLocks));
            m_WaitingForLoadLocks = false;
        });
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_WaitingForLoadLocks)
            return NodeStepResult.Busy;
        var ancestor = Node.findUnderParentRecursive
            ? runtimeMapCutscene.ReadOrNull(Node.parentGameObject)?.gameObjectValue
            : null;
        var name = runtimeMapCutscene.Read(Node.mapObjectName).stringValue;
        var found = MapSceneManager.FindNamedMapObject(name, Node.searchInactive, ancestor == null ? null : ancestor);
        // A miss is logged only when the node has no output to report it. In both cases the
        // binding is left alone and the cutscene goes on.
        if (found != null)
            runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(found));
        else if (!Node.okIfNotFound)
            DebugUtils.LogError($"FindNamedMapObjectNode couldn't find a gameobject with name: {name}");
        Finish(runtimeMapCutscene);
        if (Node.okIfNotFound)
        {
            // These port numbers exist only when okIfNotFound is set, because GetOutputPorts
            // otherwise lists just "done".
            runtimeMapCutscene.FireOutput(
                this, found != null ? FindNamedMapObjectNode.kOutputFound : FindNamedMapObjectNode.kOutputNotFound);
        }
        return NodeStepResult.Done;
    }
}

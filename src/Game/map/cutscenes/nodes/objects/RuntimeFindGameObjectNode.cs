/*
 * Looks up an object by name or slash-separated path and binds it for later nodes. OnActivate does
 * the search and keeps the result in m_FoundGameObject, which OnStep then binds and reports. The
 * search runs below a given parent, or else through the scene lookup with an optional second pass
 * by FindInactive.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFindGameObjectNode(FindGameObjectNode node) : RuntimeBaseNode<FindGameObjectNode>(node)
{
    private SceneObject? m_FoundGameObject;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var name = runtimeMapCutscene.Read(Node.gameObjectName).stringValue;
        var parent = Node.findUnderParent ? FindParent(runtimeMapCutscene) : null;
        // When FindParent returns null, the search falls back to the scene lookup instead of
        // giving up.
        if (parent != null)
        {
            m_FoundGameObject = FindBelow(parent, name.Split('/'), 0, Node.findUnderParentRecursively);
        }
        else
        {
            m_FoundGameObject = Runtime.Scenes.FindObject(name);
            var root = runtimeMapCutscene.sceneRoot;
            if (m_FoundGameObject == null && Node.searchInactive && root != null && root.Scene is { } scene)
                m_FoundGameObject = FindInactive(scene, name);
        }
        if (m_FoundGameObject == null && !Node.okIfNotFound)
        {
            DebugUtils.LogError($"FindGameObjectNode couldn't find a gameobject with name: {Node.gameObjectName} in "
                + $"cutscene: {runtimeMapCutscene.mapCutscene}");
        }
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var isFound = m_FoundGameObject != null;
        if (isFound)
            runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(m_FoundGameObject));
        // Finishing comes before the extra outputs, which fire only if a missing object is
        // allowed.
        Finish(runtimeMapCutscene);
        if (Node.okIfNotFound)
        {
            runtimeMapCutscene.FireOutput(
                this, isFound ? FindGameObjectNode.kOutputFound : FindGameObjectNode.kOutputNotFound);
        }
        return NodeStepResult.Done;
    }

    private static SceneObject? FindBelow(SceneObject parent, string[] path, int depth, bool recursive)
    {
        // With path A/B below P, a plain search accepts only P/A/B. A recursive one also tries the
        // whole path below each child, and so finds P/X/A/B.
        foreach (var child in parent.Children)
        {
            if (child.Name == path[depth])
            {
                // Once a name has matched, the rest of the path must follow level by level, hence
                // no recursion here.
                var found = depth == path.Length - 1 ? child : FindBelow(child, path, depth + 1, recursive: false);
                if (found != null)
                    return found;
            }
            var deeper = recursive ? FindBelow(child, path, 0, recursive: true) : null;
            if (deeper != null)
                return deeper;
        }
        return null;
    }

    private static SceneObject? FindInactive(Scene scene, string name)
    {
        var path = name.Split('/');
        // A path of several names is first tried from the object that the lookup returns for its
        // first name, then from each root of the scene.
        var first = path.Length > 1 ? Runtime.Scenes.FindObject(path[0]) : null;
        var found = first == null ? null : Walk(first, path, 0);
        return found != null
            ? found
            : scene.Roots.Select(root => Walk(root, path, 0)).FirstOrDefault(static one => one != null);
    }

    /// <param name="next">Index of the next name in the path.</param>
    private static SceneObject? Walk(SceneObject thing, string[] path, int next)
    {
        // Tracing A/B from a root X: X doesn't match, so next stays 0; its child A raises it to 1;
        // A's child B matches the last name and is returned.
        if (thing.Name != path[next])
            next = 0;
        else if (next == path.Length - 1)
            return thing;
        else
            next++;
        // Select is lazy, so the walk stops at the first hit.
        return thing.Children.Select(child => Walk(child, path, next)).FirstOrDefault(static one => one != null);
    }

    private SceneObject? FindParent(RuntimeMapCutscene run)
    {
        if (run.ReadOrNull(Node.parentGameObject) is not { } given)
        {
            DebugUtils.LogError("No parent NodeParam set");
            return null;
        }
        if (given.gameObjectValue == null)
            DebugUtils.LogError("Parent param is null!");
        return given.gameObjectValue;
    }
}

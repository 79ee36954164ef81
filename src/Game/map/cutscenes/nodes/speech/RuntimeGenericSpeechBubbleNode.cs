/*
 * Copies the map's speech bubble template on activation and stays busy while the copy exists.
 * There is no timer or callback here: OnStep only checks whether m_Bubble equals null. Without a
 * template, or without the needed component on it, the field stays null and the first step
 * finishes.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeGenericSpeechBubbleNode(GenericSpeechBubbleNode node)
    : RuntimeBaseNode<GenericSpeechBubbleNode>(node)
{
    private SceneObject? m_Bubble;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Bubble = null;
        var template = MapCharacterManager.Instance == null ? null : MapCharacterManager.Instance.MapSpeechBubblePrefab;
        if (template == null)
            return;
        var root = runtimeMapCutscene.Read(Node.root).gameObjectValue;
        var place = new Vector3(runtimeMapCutscene.Read(Node.position).vector2Value, 0);
        var made = root == null ? template.Copy() : template.CopyUnder(root);
        // Set after the parent, so (1, 2) is an offset from the root if there is one.
        made.Transform.LocalPosition = place;
        var words = made.GetComponent<MapSpeechBubble>();
        if (words == null)
        {
            DebugUtils.LogError(
                $"Map speech bubble prefab [{template.Name}] needs a MapSpeechBubble component at its root.",
                maxRepetitions: 1);
            // Without this the unusable copy would stay in the scene, as its cleanup action is
            // registered only further down.
            made.Destroy();
            return;
        }
        words.Init(runtimeMapCutscene.Read(Node.locId).stringValue, runtimeMapCutscene.Read(Node.lifetime).floatValue);
        m_Bubble = made;
        // Captures the local variable, not the field, which a later activation resets.
        runtimeMapCutscene.AddCleanupAction(() => GameObjectUtils.SafeDestroy(made));
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_Bubble == null ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

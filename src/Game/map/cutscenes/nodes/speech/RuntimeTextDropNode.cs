/*
 * Copies a text template to a world position, binds the copy by name and lets the drop controller
 * play the text on it. The node is busy until the controller's callback; without a template it
 * finishes on the first step.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeTextDropNode(TextDropNode node) : RuntimeBaseNode<TextDropNode>(node)
{
    private bool m_IsBusy;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_IsBusy = false;
        var template = runtimeMapCutscene.Read(Node.prefab).gameObjectValue;
        if (template == null)
            return;
        var made = template.Copy();
        made.Name = Node.bindingName;
        made.Transform.Position = new Vector3(runtimeMapCutscene.Read(Node.worldPositionParam).vector2Value, 0);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(made));
        // The node does not remove the copy when the drop completes; this happens when the
        // cutscene stops.
        runtimeMapCutscene.AddStopAction(() => GameObjectUtils.SafeDestroy(made));
        // Set before Play, so that a callback made during the call is not overwritten.
        m_IsBusy = true;
        TextDropController.Instance.Play(
            made, StringManager.Instance.GetString(Node.textLocId), Node.textDropSfxOverride,
            Node.textDropCompleteSfxOverride, () => m_IsBusy = false);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsBusy ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
}

using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeTextDropNode(TextDropNode node) : RuntimeBaseNode<TextDropNode>(node)
{
    private bool isBusy;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        isBusy = false;
        var template = runtimeMapCutscene.Read(Node.prefab).gameObjectValue;
        if (template == null)
            return;
        var made = template.Copy();
        made.Name = Node.bindingName;
        made.Transform.Position = new Vector3(runtimeMapCutscene.Read(Node.worldPositionParam).vector2Value, 0);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(made));
        isBusy = true;
        TextDropController.Instance.Play(
            made, StringManager.Instance.GetString(Node.textLocId), Node.textDropSfxOverride,
            Node.textDropCompleteSfxOverride, () => isBusy = false);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        isBusy ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
}

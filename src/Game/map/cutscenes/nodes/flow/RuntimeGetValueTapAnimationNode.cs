using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeGetValueTapAnimationNode(GetValueTapAnimationNode node)
    : RuntimeBaseNode<GetValueTapAnimationNode>(node)
{
    private SceneObject? obj;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        if (runtimeMapCutscene.ReadOrNull(Node.gameObjectParam) is { } found)
            obj = found.gameObjectValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var name = "";
        if (obj != null)
        {
            var tapAnimation = obj.GetComponent<TapAnimation>();
            if (tapAnimation != null)
                name = tapAnimation.GetTapAnimation();
            else
                DebugUtils.LogError("TapAnimation component not found on target: " + obj.Name);
        }
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(name));
        return Finish(runtimeMapCutscene);
    }
}

/*
 * Stores the name of a character's current tap animation in a cutscene binding. OnActivate
 * resolves the object, and OnStep asks its TapAnimation component and writes the result.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeGetValueTapAnimationNode(GetValueTapAnimationNode node)
    : RuntimeBaseNode<GetValueTapAnimationNode>(node)
{
    private SceneObject? m_Obj;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        if (runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true) is { } found)
            m_Obj = found.gameObjectValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var name = "";
        if (m_Obj != null)
        {
            var tapAnimation = m_Obj.GetComponent<TapAnimation>();
            if (tapAnimation != null)
                name = tapAnimation.GetTapAnimation();
            else
                DebugUtils.LogError("TapAnimation component not found on target: " + m_Obj.Name);
        }
        // The binding is written in every case. Without an object or component it holds the empty
        // string, and only the missing component is logged as an error.
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(name));
        return Finish(runtimeMapCutscene);
    }
}

/*
 * Plays a label sequence on a FlashAnimController that the scene object already has, along with a
 * sound. OnActivate looks up the controller and starts both, then OnStep holds the cutscene until
 * the sequence ends or the controller is off. If the object or its controller isn't found, OnStep
 * finishes at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFlashAnimControllerNode(FlashAnimControllerNode node)
    : RuntimeBaseNode<FlashAnimControllerNode>(node)
{
    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private SceneObject? m_GameObject;
    private FlashAnimController? m_Controller;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        if (runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true) is not { } given)
            return;
        m_GameObject = given.gameObjectValue;
        if (m_GameObject == null)
        {
            DebugUtils.LogError($"gameObject not found for {Node.gameObjectParam}");
            return;
        }
        m_Controller = m_GameObject.GetComponent<FlashAnimController>();
        if (m_Controller == null)
        {
            DebugUtils.LogError($"gameObject {m_GameObject.Name} doesn't have a FlashAnimController!");
            return;
        }
        m_Controller.TimeScale = Node.timeScale;
        // Any type but None loops. LoopLastAndContinue is the one for which OnStep doesn't wait.
        m_Controller.PlaySequence(Node.labelSeq, Node.loop != FlashAnimControllerNode.LoopType.None);
        m_Sound.Start(runtimeMapCutscene, m_GameObject);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // Called on each step, but NodeSound sets the binding only the first time.
        m_Sound.Bind(runtimeMapCutscene);
        var isBusy = m_GameObject != null && m_Controller != null && !m_Controller.IsEnded && m_Controller.IsOn
            && Node.loop != FlashAnimControllerNode.LoopType.LoopLastAndContinue;
        return isBusy ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
    }
}

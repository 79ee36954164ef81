using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeFlashAnimControllerNode(FlashAnimControllerNode node)
    : RuntimeBaseNode<FlashAnimControllerNode>(node)
{
    private readonly NodeSound m_Sound = new(node.animSfxEvent, node.sfxBindingName);
    private SceneObject? gameObject;
    private FlashAnimController? controller;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        if (runtimeMapCutscene.ReadOrNull(Node.gameObjectParam, nullOk: true) is not { } given)
            return;
        gameObject = given.gameObjectValue;
        if (gameObject == null)
        {
            DebugUtils.LogError($"gameObject not found for {Node.gameObjectParam}");
            return;
        }
        controller = gameObject.GetComponent<FlashAnimController>();
        if (controller == null)
        {
            DebugUtils.LogError($"gameObject {gameObject.Name} doesn't have a FlashAnimController!");
            return;
        }
        controller.TimeScale = Node.timeScale;
        controller.PlaySequence(Node.labelSeq, Node.loop != FlashAnimControllerNode.LoopType.None);
        m_Sound.Start(runtimeMapCutscene, gameObject);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        m_Sound.Bind(runtimeMapCutscene);
        var isBusy = gameObject != null && controller != null && !controller.IsEnded && controller.IsOn
            && Node.loop != FlashAnimControllerNode.LoopType.LoopLastAndContinue;
        return isBusy ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
    }
}

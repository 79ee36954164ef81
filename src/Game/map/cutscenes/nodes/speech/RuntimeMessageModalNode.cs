namespace Marrowick.Game;

public sealed class RuntimeMessageModalNode(MessageModalNode node) : RuntimeBaseNode<MessageModalNode>(node)
{
    private bool isDoneOk;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        isDoneOk = false;
        var texts = StringManager.Instance;
        SceneUtils.DisplayGenericMessagePopup(
            texts.GetString(Node.titleLocId), texts.GetString(Node.messageLocId), texts.GetString(Node.buttonTextLocId),
            () => isDoneOk = true, disallowClosing: false, Node.modalWidth);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        isDoneOk ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

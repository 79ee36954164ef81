/*
 * Opens a message popup with three localized texts and stays busy until the popup's callback sets
 * the flag that OnStep polls.
 */
namespace Marrowick.Game;

public sealed class RuntimeMessageModalNode(MessageModalNode node) : RuntimeBaseNode<MessageModalNode>(node)
{
    private bool m_IsDoneOk;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // Reset before the popup opens, so that a repeated activation waits for its own callback.
        m_IsDoneOk = false;
        var texts = StringManager.Instance;
        SceneUtils.DisplayGenericMessagePopup(
            texts.GetString(Node.titleLocId), texts.GetString(Node.messageLocId), texts.GetString(Node.buttonTextLocId),
            () => m_IsDoneOk = true, disallowClosing: false, Node.modalWidth);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDoneOk ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

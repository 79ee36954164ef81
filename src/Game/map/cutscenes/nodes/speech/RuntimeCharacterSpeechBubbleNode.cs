/*
 * Queues a speech bubble on activation and stays busy until the bubble's callback sets the done
 * flag. If the character is missing, nothing is queued and the first step finishes.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterSpeechBubbleNode(CharacterSpeechBubbleNode node)
    : RuntimeBaseNode<CharacterSpeechBubbleNode>(node)
{
    private MapCharacter? m_Character;
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // Already true in a skipped cutscene, so no bubble is queued and the node does not wait
        // for a callback.
        m_IsDone = runtimeMapCutscene.IsSkipped;
        m_Character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (m_Character != null && !m_IsDone)
            m_Character.QueueSpeechBubble(
                runtimeMapCutscene.Read(Node.locId).stringValue, runtimeMapCutscene.Read(Node.lifetime).floatValue,
                () => m_IsDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone || m_Character == null ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

/*
 * Queues one randomly drawn speech bubble on activation, then stays busy until the bubble's
 * callback sets the done flag. Without a character the first step finishes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterSpeechBubbleRandNode(CharacterSpeechBubbleRandNode node)
    : RuntimeBaseNode<CharacterSpeechBubbleRandNode>(node)
{
    private MapCharacter? m_Character;
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        // An empty list counts as done from the start, because there is no index to draw and no
        // callback would come.
        m_IsDone = Node.locIds.Length == 0;
        m_Character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (m_Character != null && !m_IsDone)
            m_Character.QueueSpeechBubble(
                Node.locIds[Runtime.Random.Range(0, Node.locIds.Length)], Node.lifetime, () => m_IsDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        m_IsDone || m_Character == null ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

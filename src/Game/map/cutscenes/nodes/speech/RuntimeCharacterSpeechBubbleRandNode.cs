using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterSpeechBubbleRandNode(CharacterSpeechBubbleRandNode node)
    : RuntimeBaseNode<CharacterSpeechBubbleRandNode>(node)
{
    private MapCharacter? character;
    private bool isDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        isDone = Node.locIds.Length == 0;
        character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (character != null && !isDone)
            character.QueueSpeechBubble(
                Node.locIds[Runtime.Random.Range(0, Node.locIds.Length)], Node.lifetime, () => isDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        isDone || character == null ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

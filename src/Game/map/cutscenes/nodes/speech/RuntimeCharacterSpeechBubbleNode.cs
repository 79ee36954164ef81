namespace Marrowick.Game;

public sealed class RuntimeCharacterSpeechBubbleNode(CharacterSpeechBubbleNode node)
    : RuntimeBaseNode<CharacterSpeechBubbleNode>(node)
{
    private MapCharacter? character;
    private bool isDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        isDone = false;
        character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (character != null)
            character.QueueSpeechBubble(
                runtimeMapCutscene.Read(Node.locId).stringValue, runtimeMapCutscene.Read(Node.lifetime).floatValue,
                () => isDone = true);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        isDone || character == null ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}

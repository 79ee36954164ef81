/*
 * Sets whether a character may be interrupted during a cutscene, then finishes in the same step.
 * Values of setInterruptible other than Interruptible turn it off, and a missing character is
 * passed over.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterSetInterruptibleNode(CharacterSetInterruptibleNode node)
    : RuntimeBaseNode<CharacterSetInterruptibleNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var character = NodeCharacter.ReadQuietly<MapCharacter>(runtimeMapCutscene, Node.gameObjectParam);
        if (character != null)
            character.SetCutsceneInterruptible(
                Node.setInterruptible == CharacterSetInterruptibleNode.SetTo.Interruptible);
        return Finish(runtimeMapCutscene);
    }
}

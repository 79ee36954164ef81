/*
 * Puts a character back into its idle animation, looped at normal speed as an override animation,
 * and finishes at once even when no character is found.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterResetNode(CharacterResetNode node) : RuntimeBaseNode<CharacterResetNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var character = NodeCharacter.ReadQuietly<SpineMapCharacter>(runtimeMapCutscene, Node.gameObjectParam);
        if (character != null)
            character.PlayOverrideAnimation(character.animIdle, timeScale: 1, loop: true);
        return Finish(runtimeMapCutscene);
    }
}

/*
 * Gives a character the skin named by the node's skinId and finishes in the same step. A missing
 * character is passed over.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterSetSkinNode(CharacterSetSkinNode node) : RuntimeBaseNode<CharacterSetSkinNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var character = NodeCharacter.ReadQuietly<SpineSkinnedMapCharacter>(runtimeMapCutscene, Node.gameObjectParam);
        if (character != null)
            character.UpdateSkin(Node.skinId);
        return Finish(runtimeMapCutscene);
    }
}

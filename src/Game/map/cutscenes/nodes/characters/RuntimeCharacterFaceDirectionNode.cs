/*
 * Turns a character in OnActivate and finishes on the first step, since there is nothing to wait
 * for.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterFaceDirectionNode(CharacterFaceDirectionNode node)
    : RuntimeBaseNode<CharacterFaceDirectionNode>(node)
{
    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        // A flip of true means left. Without a character the cutscene simply goes on.
        if (character != null)
            character.SetFlipX(runtimeMapCutscene.Read(Node.faceLeft).boolValue);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) => Finish(runtimeMapCutscene);
}

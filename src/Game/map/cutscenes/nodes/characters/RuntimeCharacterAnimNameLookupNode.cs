/*
 * Resolves a common animation name to the character's own one and stores it as a runtime binding,
 * all in a single step.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterAnimNameLookupNode(CharacterAnimNameLookupNode node)
    : RuntimeBaseNode<CharacterAnimNameLookupNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var character = runtimeMapCutscene.ReadOrNull(Node.character, nullOk: true)?.gameObjectValue;
        var lookup = runtimeMapCutscene.ReadOrNull(Node.lookupName, nullOk: true)?.stringValue ?? "";
        var name = "";
        // Without a character the result is an empty string. With one that has no name of its own
        // for "wave", the result is "wave" itself.
        if (character != null)
        {
            var names = character.GetComponent<MapCharacterAnimationNameLookups>();
            var own = names == null ? null : names.GetAnimNameForLookup(lookup);
            name = string.IsNullOrEmpty(own) ? lookup : own;
        }
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(name));
        return Finish(runtimeMapCutscene);
    }
}

/*
 * Holds the settings of a lookup whose result the runtime node stores as a runtime binding called
 * bindingName, from which other nodes can read the animation name.
 */
namespace Marrowick.Game;

/// <summary>Finds a character's own name for a common animation.</summary>
public sealed class CharacterAnimNameLookupNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);
    public NodeParam lookupName = new(BindingType.String);
    public string bindingName = "";

    public override string WindowTitle =>
        $"Lookup {character}'s anim for {lookupName} as <color=cyan>{bindingName}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterAnimNameLookupNode(this);
}

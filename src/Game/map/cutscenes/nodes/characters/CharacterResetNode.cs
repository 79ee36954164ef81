/*
 * Names the character to reset and creates the runtime node that does it; there are no further
 * settings.
 */
namespace Marrowick.Game;

/// <summary>Returns a character to its default pose.</summary>
public sealed class CharacterResetNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    public override string WindowTitle => $"Reset Character <color=white>{gameObjectParam}</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterResetNode(this);
}

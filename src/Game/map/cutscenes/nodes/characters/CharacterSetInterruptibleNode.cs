/*
 * Holds a character and the wanted interruptible state, which the runtime node applies.
 */
namespace Marrowick.Game;

/// <summary>Sets whether a tap can interrupt the character's own cutscene.</summary>
public sealed class CharacterSetInterruptibleNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public SetTo setInterruptible;

    /// <summary>
    /// Interruptible is 0 and therefore the default of a new node. The title spells out the names
    /// to avoid the underscore.
    /// </summary>
    public enum SetTo
    {
        Interruptible = 0,
        Not_Interruptible = 1,
    }

    public override string WindowTitle => $"Set {gameObjectParam} to <color=white>"
        + (setInterruptible == SetTo.Interruptible ? "Interruptible" : "Not Interruptible") + "</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterSetInterruptibleNode(this);
}

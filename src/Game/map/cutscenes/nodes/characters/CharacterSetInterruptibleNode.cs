namespace Marrowick.Game;

/// <summary>Whether a tap may call him away from the scene that he plays himself.</summary>
public sealed class CharacterSetInterruptibleNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public SetTo setInterruptible;

    public enum SetTo
    {
        Interruptible = 0,
        Not_Interruptible = 1,
    }

    public override string WindowTitle => $"Set {gameObjectParam} to <color=white>"
        + (setInterruptible == SetTo.Interruptible ? "Interruptible" : "Not Interruptible") + "</color>";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterSetInterruptibleNode(this);
}

/*
 * Holds the two bounds, which may come from bindings, and the name under which the runtime node
 * stores the number it draws.
 */
namespace Marrowick.Game;

/// <summary>Generates a random number.</summary>
public sealed class RandFloatNode : BaseNode
{
    public NodeParam minParam = new(BindingType.Float, 0);
    public NodeParam maxParam = new(BindingType.Float, 0);
    public string bindingName = "";

    public override string WindowTitle => $"<color=cyan>{bindingName}</color> = Rand({minParam}, {maxParam})";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandFloatNode(this);
}

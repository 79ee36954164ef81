/*
 * Names an object and a binding. The runtime node writes the object's world X and Y to the binding
 * and drops Z.
 */
namespace Marrowick.Game;

/// <summary>Reads the world position of an object.</summary>
public sealed class ExtractPositionNode : BaseNode
{
    public NodeParam prefab = new(BindingType.GameObject);
    public string bindingName = "";

    public override string WindowTitle =>
        $"Extract the position of [<color=cyan>{prefab}</color>] into [<color=cyan>{bindingName}</color>]";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeExtractPositionNode(this);
}

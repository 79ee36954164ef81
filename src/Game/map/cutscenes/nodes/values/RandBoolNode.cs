namespace Marrowick.Game;

/// <summary>Tosses a coin.</summary>
public sealed class RandBoolNode : BaseNode
{
    /// <summary>1 is always true.</summary>
    public NodeParam weightParam = new(BindingType.Float, 0.5f);
    public string bindingName = "";

    public override string WindowTitle => $"<color=cyan>{bindingName}</color> = rand bool ({weightParam}% true)";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandBoolNode(this);
}

namespace Marrowick.Game;

/// <summary>Generates a random boolean.</summary>
public sealed class RandBoolNode : BaseNode
{
    /// <summary>Probability of true, from 0 to 1.</summary>
    public NodeParam weightParam = new(BindingType.Float, 0.5f);
    public string bindingName = "";

    public override string WindowTitle => $"<color=cyan>{bindingName}</color> = rand bool ({weightParam}% true)";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandBoolNode(this);
}

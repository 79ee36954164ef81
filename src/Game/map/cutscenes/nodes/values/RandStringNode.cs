namespace Marrowick.Game;

/// <summary>Chooses one of several texts.</summary>
public sealed class RandStringNode : BaseNode
{
    public List<string> options = [];

    /// <summary>Of each of them.</summary>
    public List<float> weights = [];

    /// <summary>What a choice leaves of its weight, as long as the scene lasts.</summary>
    public float decay = 1;
    public string bindingName = "";

    public override string WindowTitle => RandGameObjectNode.Title(bindingName, options, weights);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandStringNode(this);
}

namespace Marrowick.Game;

/// <summary>Chooses a random text.</summary>
public sealed class RandStringNode : BaseNode
{
    public List<string> options = [];

    /// <summary>Weight of each text.</summary>
    public List<float> weights = [];

    /// <summary>Factor applied to the weight of a text each time it is chosen, until the cutscene ends.</summary>
    public float decay = 1;
    public string bindingName = "";

    public override string WindowTitle => RandGameObjectNode.Title(bindingName, options, weights);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandStringNode(this);
}

using System.Globalization;

namespace Marrowick.Game;

/// <summary>Chooses a random object. Missing ones are skipped.</summary>
public sealed class RandGameObjectNode : BaseNode
{
    public List<NodeParam> options = [];

    /// <summary>Weight of each object.</summary>
    public List<float> weights = [];

    /// <summary>Factor applied to the weight of an object each time it is chosen, until the cutscene ends.</summary>
    public float decay = 1;
    public string bindingName = "";

    public override string WindowTitle =>
        Title(bindingName, options.Select(static option => option.ToString()), weights);

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandGameObjectNode(this);

    internal static string Title(string bindingName, IEnumerable<string> options, IEnumerable<float> weights)
    {
        var all = options.Zip(weights, static (option, weight) => string.Create(
            CultureInfo.InvariantCulture, $"<color=white>{option}</color>:<color=white>{weight}</color>"));
        return $"<color=cyan>{bindingName}</color> = ({string.Join(", ", all)})";
    }

    protected internal override void OnEnable(IReadOnlyList<BaseNode?> nodes)
    {
        base.OnEnable(nodes);
        options.ForEach(static option => option.type = BindingType.GameObject);
    }
}

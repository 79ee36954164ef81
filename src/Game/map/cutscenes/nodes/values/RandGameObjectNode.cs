using System.Globalization;

namespace Marrowick.Game;

/// <summary>Chooses one of several things. Those that are not there are passed over.</summary>
public sealed class RandGameObjectNode : BaseNode
{
    public List<NodeParam> options = [];

    /// <summary>Of each of them.</summary>
    public List<float> weights = [];

    /// <summary>What a choice leaves of its weight, as long as the scene lasts.</summary>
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

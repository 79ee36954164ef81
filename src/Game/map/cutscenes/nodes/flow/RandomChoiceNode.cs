using System.Globalization;

namespace Marrowick.Game;

/// <summary>Continues with a random output.</summary>
public sealed class RandomChoiceNode : BaseNode
{
    /// <summary>Weight of each output.</summary>
    public List<float> weights = [1];

    /// <summary>Factor applied to the weight of an output each time it is chosen, until the cutscene ends.</summary>
    public float decay = 1;

    public override IReadOnlyList<string> GetOutputPorts
    {
        get
        {
            var total = weights.Sum();
            return [.. weights.Select((weight, i) => string.Create(
                CultureInfo.InvariantCulture, $"Choice {i + 1}: {weight * 100 / (total <= 0 ? 1 : total):F1}%"))];
        }
    }

    public override string WindowTitle => "Random choice: "
        + string.Join(" / ", weights.Select(static weight => weight.ToString(CultureInfo.InvariantCulture)));

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeRandomChoiceNode(this);
}

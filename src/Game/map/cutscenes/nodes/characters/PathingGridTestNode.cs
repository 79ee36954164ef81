/*
 * Describes a comparison of the path weight at a position with testWeightIdx on one pathing layer,
 * with an output for each result.
 */
namespace Marrowick.Game;

/// <summary>Reads the path cost at a position.</summary>
public sealed class PathingGridTestNode : BaseNode
{
    /// <summary>
    /// These numbers are indexes into GetOutputPorts, where 0 is the output that is always
    /// triggered. Change the two together.
    /// </summary>
    public const int kOutputLessThanOrEqual = 1;
    public const int kOutputEqual = 2;
    public const int kOutputGreaterThan = 3;
    public const int kOutputNoData = 4;

    public NodeParam testPositionParam = new(BindingType.Vector2);
    public PathingChunk.LayerType pathingLayer;
    public int testWeightIdx;

    public override IReadOnlyList<string> GetOutputPorts =>
    [
        "Done (always triggered)", "Weight: Less than or Equal to", "Weight: Equal to", "Weight: Greater than",
        "No Weight Data at this Position",
    ];

    public override string WindowTitle => $"Pathing Grid Weight test: {testPositionParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimePathingGridTestNode(this);
}

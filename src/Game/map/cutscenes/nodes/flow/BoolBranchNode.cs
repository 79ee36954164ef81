/*
 * Describes a branch on a boolean parameter for the cutscene graph; RuntimeBoolBranchNode
 * evaluates it.
 */
namespace Marrowick.Game;

/// <summary>Branches on a boolean.</summary>
public sealed class BoolBranchNode : BaseNode
{
    public const int kOutputFalse = 1;
    public const int kOutputTrue = 2;

    public NodeParam branchCondition = new(BindingType.Bool, false);

    /// <summary>Additional outputs, which are never triggered.</summary>
    public List<string> states = [];

    /// <summary>
    /// The order must match the constants: false is at index 1 and true at 2, so extra states start
    /// at 3.
    /// </summary>
    public override IReadOnlyList<string> GetOutputPorts => ["always", "false", "true", .. states];

    public override string WindowTitle => $"Branch on {branchCondition}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeBoolBranchNode(this);
}

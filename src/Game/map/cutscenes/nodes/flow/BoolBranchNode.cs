namespace Marrowick.Game;

/// <summary>Goes on in one of two ways.</summary>
public sealed class BoolBranchNode : BaseNode
{
    public const int kOutputFalse = 1;
    public const int kOutputTrue = 2;

    public NodeParam branchCondition = new(BindingType.Bool, false);

    /// <summary>Further outputs, which nothing ever leaves by.</summary>
    public List<string> states = [];

    public override IReadOnlyList<string> GetOutputPorts => ["always", "false", "true", .. states];

    public override string WindowTitle => $"Branch on {branchCondition}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeBoolBranchNode(this);
}

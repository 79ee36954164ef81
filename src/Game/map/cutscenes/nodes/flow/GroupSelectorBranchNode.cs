namespace Marrowick.Game;

/// <summary>Branches on the design of a place in the player's record.</summary>
public sealed class GroupSelectorBranchNode : BaseNode
{
    public const int kOutputDefault = 1;
    public const int kOutputNotDefault = 2;
    public const int kOutputStates = 3;

    public NodeParam mapGroupParam = new(BindingType.MapGroup);

    /// <summary>Names of designs, or "construction". Each has an output.</summary>
    public List<string> states = [];

    public override IReadOnlyList<string> GetOutputPorts =>
        ["Done (always triggered)", "default", "notdefault (any state other than default)", .. states];

    public override string WindowTitle => $"Branch on {mapGroupParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeGroupSelectorBranchNode(this);
}

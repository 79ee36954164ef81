/*
 * Describes a branch on a quest's completion, looked up by a string parameter;
 * RuntimeQuestStateBranchNode evaluates it.
 */
namespace Marrowick.Game;

/// <summary>Branches on whether a quest is completed.</summary>
public sealed class QuestStateBranchNode : BaseNode
{
    public const int kOutputComplete = 1;
    public const int kOutputNotComplete = 2;

    public NodeParam questLookupParam = new(BindingType.String);

    /// <summary>
    /// Positions 1 and 2 must match the output constants above.
    /// </summary>
    public override IReadOnlyList<string> GetOutputPorts =>
        ["Done (always triggered)", "Quest Complete", "Quest Not Complete"];

    public override string WindowTitle => $"Branch on quest: {questLookupParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeQuestStateBranchNode(this);
}

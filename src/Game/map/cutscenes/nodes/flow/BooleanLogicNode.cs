/*
 * Describes a node that joins several inputs; RuntimeBooleanLogicNode decides when they suffice.
 */
namespace Marrowick.Game;

/// <summary>Waits for all or any of several inputs.</summary>
public sealed class BooleanLogicNode : BaseNode
{
    public int inputCount = 2;
    public Type type;

    public enum Type
    {
        AND,
        OR,
    }

    /// <summary>
    /// A count of 2 gives "Input 1" and "Input 2". Negative counts become 0, as Range would throw
    /// on them.
    /// </summary>
    public override IReadOnlyList<string> GetInputPorts =>
        [.. Enumerable.Range(1, Math.Max(inputCount, 0)).Select(static number => $"Input {number}")];

    public override string WindowTitle =>
        type == Type.AND ? "Wait for ALL inputs (AND)" : "Wait for ANY input (OR)";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeBooleanLogicNode(this);
}

/*
 * Describes a calculation with two vectors and the binding for its result, which is a float for
 * the dot product and a vector otherwise.
 */
namespace Marrowick.Game;

/// <summary>Calculates with two vectors.</summary>
public sealed class MathVec2Vec2OpNode : BaseNode
{
    /// <summary>
    /// Indexed by the value of Operation, so both must keep the same order: DotProduct is 4 and
    /// gives "dot".
    /// </summary>
    private static readonly string[] s_Symbols = ["+", "-", "*", "/", "dot"];

    public Operation operation;
    public NodeParam arg1Param = new(BindingType.Vector2);
    public NodeParam arg2Param = new(BindingType.Vector2);
    public string outputBindingName = "";

    public enum Operation
    {
        Add,
        Subtract,
        ComponentWiseMultiply,
        ComponentWiseDivide,
        DotProduct,
    }

    public override string WindowTitle => $"<color=cyan>{outputBindingName}</color> = {arg1Param} "
        + $"{s_Symbols.ElementAtOrDefault((int)operation)} {arg2Param}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeMathVec2Vec2OpNode(this);
}

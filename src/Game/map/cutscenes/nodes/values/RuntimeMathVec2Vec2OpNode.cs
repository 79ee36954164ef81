/*
 * Combines two vectors, stores the result and finishes in the same step. Without a binding name
 * the calculation is not run.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeMathVec2Vec2OpNode(MathVec2Vec2OpNode node) : RuntimeBaseNode<MathVec2Vec2OpNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // An unknown operation gives null, which leaves the binding as it was.
        if (Node.outputBindingName.Length > 0 && Calculate(runtimeMapCutscene) is { } result)
            runtimeMapCutscene.SetRuntimeBinding(Node.outputBindingName, result);
        return Finish(runtimeMapCutscene);
    }

    private BindingValue? Calculate(RuntimeMapCutscene run)
    {
        var (a, b) = (run.Read(Node.arg1Param).vector2Value, run.Read(Node.arg2Param).vector2Value);
        // For (1, 2) and (3, 4), ComponentWiseMultiply gives the vector (3, 8) and DotProduct the
        // float 11. Division by a zero component gives infinity or NaN.
        return Node.operation switch
        {
            MathVec2Vec2OpNode.Operation.Add => Value(a + b),
            MathVec2Vec2OpNode.Operation.Subtract => Value(a - b),
            MathVec2Vec2OpNode.Operation.ComponentWiseMultiply => Value(a * b),
            MathVec2Vec2OpNode.Operation.ComponentWiseDivide => Value(a / b),
            MathVec2Vec2OpNode.Operation.DotProduct => new BindingValue(Vector2.Dot(a, b)),
            _ => null,
        };

        static BindingValue Value(Vector2 vector) => new(vector.X, vector.Y);
    }
}

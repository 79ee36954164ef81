/*
 * Applies one operation to the masked components of a vector, stores the result and finishes in
 * the same step. Without a binding name nothing is read or calculated.
 */
namespace Marrowick.Game;

public sealed class RuntimeMathVec2FloatOpNode(MathVec2FloatOpNode node) : RuntimeBaseNode<MathVec2FloatOpNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (Node.outputBindingName.Length > 0)
            runtimeMapCutscene.SetRuntimeBinding(Node.outputBindingName, Calculate(runtimeMapCutscene));
        return Finish(runtimeMapCutscene);
    }

    private BindingValue Calculate(RuntimeMapCutscene run)
    {
        var vector = run.Read(Node.vec2Param).vector2Value;
        var number = run.Read(Node.floatParam).floatValue;
        // Only this case gives a float. Get with XY goes on below, where Change returns both parts
        // as they are.
        if (Node.operation == MathVec2FloatOpNode.Operation.Get && Node.mask != MathVec2FloatOpNode.Mask.XY)
            return new BindingValue(Node.mask == MathVec2FloatOpNode.Mask.X ? vector.X : vector.Y);
        // Both tests exclude the other component, so XY passes each of them. (3, 4) times 2 with
        // mask X gives (6, 4).
        if (Node.mask != MathVec2FloatOpNode.Mask.Y)
            vector.X = Change(vector.X, number);
        if (Node.mask != MathVec2FloatOpNode.Mask.X)
            vector.Y = Change(vector.Y, number);
        return new BindingValue(vector.X, vector.Y);
    }

    /// <summary>
    /// Dividing by 0 throws nothing: the float result is infinity, or NaN for 0 / 0.
    /// </summary>
    private float Change(float part, float number) => Node.operation switch
    {
        MathVec2FloatOpNode.Operation.Add => part + number,
        MathVec2FloatOpNode.Operation.Subtract => part - number,
        MathVec2FloatOpNode.Operation.Multiply => part * number,
        MathVec2FloatOpNode.Operation.Divide => part / number,
        MathVec2FloatOpNode.Operation.Set => number,
        _ => part,
    };
}

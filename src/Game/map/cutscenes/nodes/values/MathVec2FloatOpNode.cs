/*
 * Describes a calculation between a number and the components of a vector that the mask selects;
 * the runtime node carries it out. The result is a vector, except that Get with a single component
 * gives a float. The title shows the formula, one component at a time.
 */
namespace Marrowick.Game;

/// <summary>Calculates with a vector and a number.</summary>
public sealed class MathVec2FloatOpNode : BaseNode
{
    public Operation operation;
    public NodeParam vec2Param = new(BindingType.Vector2, 0, 0);

    /// <summary>Components to change.</summary>
    public Mask mask;
    public NodeParam floatParam = new(BindingType.Float, 0);
    public string outputBindingName = "";

    public enum Operation
    {
        Add,
        Subtract,
        Multiply,
        Divide,
        Set,

        /// <summary>Returns the component itself.</summary>
        Get,
    }

    public enum Mask
    {
        XY,
        X,
        Y,
    }

    public override string WindowTitle => operation == Operation.Get && mask != Mask.XY
        ? $"<color=cyan>{outputBindingName}</color> = Float({TextOf(mask)})"
        : $"<color=cyan>{outputBindingName}</color> = Vec2({TextOf(Mask.X)}, {TextOf(Mask.Y)})";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeMathVec2FloatOpNode(this);

    private string TextOf(Mask part)
    {
        if (operation == Operation.Set && mask != Mask.Y)
            return floatParam.ToString();
        var local = vec2Param.localValue.vector2Value;
        var value = vec2Param.isLocalValue
            ? FormattableString.Invariant($"{(part == Mask.X ? local.X : local.Y)}")
            : $"{vec2Param}.{part}";
        var text = $"<color=white>{value}</color>";
        // Relies on the order of Operation: the four arithmetic ones come before Set and index the
        // symbols, so Subtract (1) gives "-". With Add, mask X and a local (3, 4), X reads "3 +
        // number" and Y just "4".
        return operation < Operation.Set && (mask == Mask.XY || mask == part)
            ? $"{text} <color=white>{"+-*/"[(int)operation]}</color> {floatParam}"
            : text;
    }
}

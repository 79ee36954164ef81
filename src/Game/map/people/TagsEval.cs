/*
 * Turns a tag expression into postfix tokens and evaluates them as fuzzy logic on values from 0 to
 * 1. ParseToRPN must come first: its array goes to ParsedTagExpression, which makes one EvalToken
 * per string and can then be evaluated repeatedly with different tag values. The tokens work on a
 * shared stack: tags push their value, while operators replace their operands with a result. NOT
 * is 1 - x, AND the minimum and OR the maximum.
 */
using System.Text.RegularExpressions;

namespace Marrowick.Game;

/// <summary>
/// Parses tag expressions such as "a &amp; !b | HasAnim:x" and calculates how well a character matches.
/// </summary>
public static partial class TagsEval
{
    private const string Not = "~";
    private const string And = "&";
    private const string Or = "|";
    private const string Open = "(";

    /// <summary>Converts an expression to postfix order (reverse Polish notation).</summary>
    /// <exception cref="FormatException">The brackets do not match.</exception>
    public static string[] ParseToRPN(string? tagExpression)
    {
        // For "a & !b | c" the output is a b ~ & c |, because the OR first moves out the waiting ~
        // and &, which bind tighter.
        var (output, operators) = (new List<string>(), new Stack<string>());
        // Split also returns the delimiters, because the pattern captures them. Empty parts, such
        // as the one between "&" and "!", are skipped below, while spaces within a tag are kept.
        foreach (var part in Delimiters().Split(tagExpression ?? "").Select(static part => part.Trim()))
        {
            switch (part)
            {
                case "":
                    break;
                case "!" or "~" or "-":
                    PushOperator(Not);
                    break;
                case "&" or "&&":
                    PushOperator(And);
                    break;
                case "|" or "||" or ",":
                    PushOperator(Or);
                    break;
                case Open:
                    operators.Push(Open);
                    break;
                case ")":
                    // Empties the stack down to the opening bracket, which is dropped; Pop throws
                    // if there is none, as in "a)".
                    while (Pop() is not Open and var inner)
                        output.Add(inner);
                    break;
                default:
                    output.Add(part);
                    break;
            }
        }
        // An opening bracket left here was never closed, as in "(a".
        while (operators.Count > 0)
            output.Add(operators.Pop() is not Open and var left ? left : throw Unmatched());
        return [.. output];

        void PushOperator(string added)
        {
            // An equal & or | on top is moved out first, so these group from the left. A new ~
            // moves nothing out, since its operand is still to come, so "!!a" becomes a ~ ~. An
            // open bracket stops the loop.
            while (operators.TryPeek(out var top) && HigherPrecedence(top, added))
                output.Add(operators.Pop());
            operators.Push(added);
        }

        string Pop() => operators.TryPop(out var top) ? top : throw Unmatched();

        FormatException Unmatched() => new($"The brackets in \"{tagExpression}\" do not match.");
    }

    /// <summary>Returns whether the first operator is applied before the second.</summary>
    private static bool HigherPrecedence(string op1, string op2) => op1 switch
    {
        Not => op2 != Not,
        And => op2 is And or Or,
        Or => op2 == Or,
        _ => false,
    };

    /// <summary>
    /// Longer operators come before their prefixes, or "&amp;&amp;" would split into two "&amp;".
    /// Since "-" and "," are operators, a tag name cannot contain them.
    /// </summary>
    [GeneratedRegex(@"(!|~|-|&&|&|\|\||\||,|\(|\))")]
    private static partial Regex Delimiters();

    /// <summary>Compiled expression. Not thread-safe, since evaluations share a stack.</summary>
    public sealed class ParsedTagExpression(string[] rpnTagExpressionTokens)
    {
        private readonly List<EvalToken> m_RpnTokens = [.. rpnTagExpressionTokens.Select(static token => token switch
        {
            Not => new EvalTokenOperatorNot(),
            And => new EvalTokenOperatorAnd(),
            Or => new EvalTokenOperatorOr(),
            _ => (EvalToken)new EvalTokenTag(token),
        })];

        /// <summary>
        /// The last result stays here until the next call clears it. getTagValue must not call
        /// Evaluate on the same object, which would clear operands still in use.
        /// </summary>
        private readonly Stack<float> m_EvalStack = [];

        /// <summary>Returns how well the tags match. An empty expression always matches.</summary>
        /// <param name="getTagValue">Returns the value of a tag, from 0 to 1.</param>
        public float Evaluate(Func<string, float> getTagValue)
        {
            if (m_RpnTokens.Count == 0)
                return 1;
            m_EvalStack.Clear();
            foreach (var token in m_RpnTokens)
                token.Apply(m_EvalStack, getTagValue);
            return m_EvalStack.Count > 0 ? m_EvalStack.Peek() : 0;
        }
    }

    private abstract class EvalToken
    {
        public abstract void Apply(Stack<float> stack, Func<string, float> getTagValue);
    }

    private sealed class EvalTokenTag(string tagName) : EvalToken
    {
        public override void Apply(Stack<float> stack, Func<string, float> getTagValue) =>
            stack.Push(getTagValue(tagName));
    }

    private sealed class EvalTokenOperatorNot : EvalToken
    {
        public override void Apply(Stack<float> stack, Func<string, float> getTagValue)
        {
            if (stack.TryPop(out var value))
                stack.Push(1 - value);
        }
    }

    private sealed class EvalTokenOperatorAnd : EvalToken
    {
        public override void Apply(Stack<float> stack, Func<string, float> getTagValue)
        {
            // With fewer than two operands the stack stays as it is, so "a &" gives the value of
            // a.
            if (stack.Count >= 2)
                stack.Push(Math.Min(stack.Pop(), stack.Pop()));
        }
    }

    private sealed class EvalTokenOperatorOr : EvalToken
    {
        public override void Apply(Stack<float> stack, Func<string, float> getTagValue)
        {
            if (stack.Count >= 2)
                stack.Push(Math.Max(stack.Pop(), stack.Pop()));
        }
    }
}

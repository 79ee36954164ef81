/*
 * Decodes the IL of a compiled method, so that callers can see which members and texts its code
 * names. Read walks the bytes lazily and yields each operation with its raw operand. FindMember
 * and FindString resolve that operand as a metadata token in the module of the method, so they
 * suit only instructions that carry one.
 */
using System.Collections.Frozen;
using System.Reflection;
using System.Reflection.Emit;

namespace Marrowick.Content;

/// <summary>Instruction of a compiled method.</summary>
internal readonly record struct Instruction(MethodBase Method, OpCode Operation, ReadOnlyMemory<byte> Operand)
{
    private static readonly FrozenDictionary<short, OpCode> s_Operations = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToFrozenDictionary(operation => operation.Value);

    private int Token => BitConverter.ToInt32(Operand.Span);

    /// <summary>Returns nothing for a method without code.</summary>
    public static IEnumerable<Instruction> Read(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            yield break;
        for (var i = 0; i < code.Length;)
        {
            // Operations of two bytes begin with 0xFE. The cast makes their key negative, as in
            // OpCode.Value: FE 01 becomes 0xFE01, which is -511 as a short.
            var operation = s_Operations[code[i] == 0xFE ? (short)(0xFE00 | code[i + 1]) : code[i]];
            i += operation.Size;
            // A switch holds a count and that many targets of four bytes: three targets take 4 + 4
            // * 3 = 16 bytes.
            var size = operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, i),
                _ => 4,
            };
            yield return new Instruction(method, operation, code.AsMemory(i, size));
            i += size;
        }
    }

    /// <summary>Returns the type, method or field that the instruction names.</summary>
    public MemberInfo FindMember() => Method.Module.ResolveMember(
        Token,
        Method.DeclaringType?.GetGenericArguments(),
        Method is MethodInfo ? Method.GetGenericArguments() : null)!;

    public string FindString() => Method.Module.ResolveString(Token);
}

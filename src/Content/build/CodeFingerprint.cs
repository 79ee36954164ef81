using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Fingerprint of the code that makes the content: a program and everything it may call in the game's other projects.
/// Changes to methods that only run in the game leave it as it is, so the content need not be made again.
/// </summary>
internal sealed class CodeFingerprint
{
    /// <summary>All members of a type, without inherited ones.</summary>
    public const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Hash in the names of file-local types. It stands for the path, which differs between checkouts.
    /// </summary>
    private static readonly Regex s_PathHash = new("(?<=>)F[0-9A-F]{64}__");

    private readonly HashSet<Type> m_Types = [];
    private readonly HashSet<MethodBase> m_Methods = [];
    private readonly Queue<MethodBase> m_Unread = [];

    /// <summary>
    /// Names of called virtual methods. A call names the base method, so every override of that name counts as called.
    /// </summary>
    private readonly HashSet<string> m_VirtualCalls = [];

    private readonly Dictionary<string, List<MethodBase>> m_UncalledOverrides = [];
    private readonly SortedSet<string> m_Facts = new(StringComparer.Ordinal);

    public CodeFingerprint(Assembly program)
    {
        foreach (var type in program.GetTypes())
        {
            AddType(type);
            foreach (var method in type.GetMethods(Declared))
                AddMethod(method);
        }
        while (m_Unread.TryDequeue(out var method))
            AddFact(Read(method));
        foreach (var assembly in m_Types.Select(type => type.Assembly).Distinct())
            m_Facts.Add(string.Join(' ', assembly.GetReferencedAssemblies().Select(name => name.FullName)));
    }

    public bool Covers(MethodBase method) => m_Methods.Contains(method);

    public override string ToString()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var fact in m_Facts)
            hash.AppendData(MemoryMarshal.AsBytes(fact.AsSpan()));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    private static bool IsOurs(Type type) => type.Assembly.FullName!.StartsWith("Marrowick.", StringComparison.Ordinal);

    /// <summary>Strips the interface name from an explicit implementation.</summary>
    private static string PlainName(MethodBase method) => method.Name[(method.Name.LastIndexOf('.') + 1)..];

    private void AddFact(string fact) => m_Facts.Add(s_PathHash.Replace(fact, ""));

    /// <summary>Fields and their initial values become content, and events in scenes name methods.</summary>
    private void AddType(Type? type)
    {
        while (type is { HasElementType: true })
            type = type.GetElementType();
        if (type is null || type.IsGenericParameter)
            return;
        if (type.IsConstructedGenericType)
        {
            foreach (var argument in type.GetGenericArguments())
                AddType(argument);
            type = type.GetGenericTypeDefinition();
        }
        if (!IsOurs(type) || !m_Types.Add(type))
            return;

        AddType(type.BaseType);
        var fact = new StringBuilder($"{type} {type.Attributes} {type.BaseType} ");
        fact.AppendJoin(' ', type.CustomAttributes).AppendJoin(' ', type.GetInterfaces().Select(i => $"{i}").Order());
        foreach (var field in type.GetFields(Declared))
        {
            if (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)))
                AddType(field.FieldType);
            fact.Append($"\n{field} {field.Attributes} {(field.IsLiteral ? field.GetRawConstantValue() : null)} ")
                .AppendJoin(' ', field.CustomAttributes);
        }
        foreach (var constructor in type.GetConstructors(Declared))
            AddMethod(constructor);

        var systemCalls = type.GetInterfaces().Append(typeof(object)).Where(other => !IsOurs(other))
            .SelectMany(other => other.GetMethods()).Select(method => method.Name).ToHashSet();
        foreach (var method in type.GetMethods(Declared))
        {
            if (!method.Name.Contains('<'))
                fact.Append($"\n{method}");
            var name = PlainName(method);
            if (!method.IsVirtual)
                continue;
            if (systemCalls.Contains(name) || m_VirtualCalls.Contains(name))
                AddMethod(method);
            else if (m_UncalledOverrides.TryGetValue(name, out var others))
                others.Add(method);
            else
                m_UncalledOverrides[name] = [method];
        }
        // Compiler-generated types are numbered, and their numbers change with neighbouring code.
        if (!type.Name.Contains('<'))
            AddFact(fact.ToString());
    }

    private void AddMethod(MethodBase method)
    {
        // Lifecycle callbacks of objects only run in open scenes.
        if (method is { IsVirtual: true, IsFamilyOrAssembly: true } && method.DeclaringType == typeof(Component))
            return;
        AddType(method.DeclaringType);
        if (method is MethodInfo { IsGenericMethod: true })
        {
            foreach (var argument in method.GetGenericArguments())
                AddType(argument);
        }
        if (method.IsVirtual && m_VirtualCalls.Add(PlainName(method))
            && m_UncalledOverrides.Remove(PlainName(method), out var overrides))
        {
            foreach (var one in overrides)
                AddMethod(one);
        }
        if (method.DeclaringType is not { } type || !IsOurs(type))
            return;
        // All type arguments share one definition.
        var definition = method.Module.ResolveMethod(method.MetadataToken)!;
        if (m_Methods.Add(definition))
            m_Unread.Enqueue(definition);
    }

    private string Read(MethodBase method)
    {
        var fact = new StringBuilder($"{method.DeclaringType} {method}");
        foreach (var clause in method.GetMethodBody()?.ExceptionHandlingClauses ?? [])
            fact.Append($"\n{clause}");
        foreach (var instruction in Instruction.Read(method))
        {
            // Metadata tokens change with unrelated code; the members they stand for do not.
            fact.Append($"\n{instruction.Operation} ").Append(instruction.Operation.OperandType switch
            {
                OperandType.InlineString => instruction.FindString(),
                OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok
                    or OperandType.InlineType => Follow(instruction),
                _ => Convert.ToHexString(instruction.Operand.Span),
            });
        }
        return fact.ToString();
    }

    private string Follow(Instruction instruction)
    {
        var member = instruction.FindMember();
        // Scenes store event handlers by name without calling them.
        var isHandler = instruction.Operation == OpCodes.Ldftn && typeof(Component).IsAssignableFrom(member.DeclaringType);
        if (member is MethodBase method && !isHandler)
            AddMethod(method);
        else
            AddType(member as Type ?? member.DeclaringType);
        return $"{member.DeclaringType} {member}";
    }
}

using System.Collections.Concurrent;
using System.Reflection;
using Marrowick.Entities;

namespace Marrowick.Engine;

/// <summary>
/// Lists the authored fields of a class: public instance fields and those marked <see cref="AuthoredAttribute"/>, base
/// classes first. Excluded are read-only fields, those marked <see cref="NonSerializedAttribute"/>, and public ones
/// whose type cannot be authored.
/// </summary>
internal sealed class TypeShape
{
    /// <summary>Number of copies after which compiled code is worth its cost.</summary>
    private const int CopiesBeforeSpeed = 20;

    private static readonly ConcurrentDictionary<Type, TypeShape> s_Shapes = new();
    private static readonly ConcurrentDictionary<Type, ValueKind> s_Kinds = new();

    private readonly AuthoredField[] m_Fields;
    private Action<object, object, TreeCopier>? m_Copy;
    private int m_Copies;

    private TypeShape(Type type)
    {
        Type = type;
        var fields = new OrderedDictionary<string, AuthoredField>();
        foreach (var info in FieldsOf(type))
        {
            if (IsAuthored(info) && !fields.TryAdd(info.Name, new AuthoredField(info)))
                Log.ErrorOnce($"{type.Name} hides the field {info.Name} of a base class; only that one is authored.");
        }
        m_Fields = [.. fields.Values];
    }

    public Type Type { get; }

    public IReadOnlyList<AuthoredField> Fields => m_Fields;

    public static TypeShape For(Type type) => s_Shapes.GetOrAdd(type, static t => new TypeShape(t));

    public static ValueKind KindOf(Type type) => s_Kinds.GetOrAdd(type, static t => FindKind(t));

    /// <summary>Returns true for types of .NET, whose fields are not copied.</summary>
    public static bool IsForeign(Type type) =>
        type.Namespace is { } name && (name == "System" || name.StartsWith("System.", StringComparison.Ordinal));

    /// <summary>
    /// Finds a field by its name in a document. A linear search is fastest, since classes have few fields.
    /// </summary>
    public AuthoredField? Find(ReadOnlySpan<byte> name)
    {
        foreach (var field in m_Fields)
        {
            if (name.SequenceEqual(field.StoredName))
                return field;
        }
        return null;
    }

    /// <summary>Creates an instance with default values.</summary>
    public object Create() => Activator.CreateInstance(Type, nonPublic: true)!;

    /// <summary>Makes the first copy cheaper. Can be called from any thread.</summary>
    public void Prepare() => m_Copy ??= FieldCopier.ForClass(this, forSpeed: false);

    public void CopyFields(object source, object target, TreeCopier tree)
    {
        Prepare();
        if (m_Copies < CopiesBeforeSpeed && ++m_Copies == CopiesBeforeSpeed)
            Task.Run(() => m_Copy = FieldCopier.ForClass(this, forSpeed: true));
        m_Copy!(source, target, tree);
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        var inherited = type.BaseType is null ? [] : FieldsOf(type.BaseType);
        return inherited.Concat(type.GetFields(Declared).OrderBy(f => f.MetadataToken));
    }

    private static bool IsAuthored(FieldInfo field)
    {
        var isMarked = field.IsDefined(typeof(AuthoredAttribute));
        if (!isMarked && (!field.IsPublic || field.IsDefined(typeof(NonSerializedAttribute))))
            return false;
        if (!field.IsInitOnly && KindOf(field.FieldType) != ValueKind.None)
            return true;
        if (isMarked)
        {
            Log.ErrorOnce($"{field.DeclaringType!.Name}.{field.Name} cannot be authored: "
                + "it is read-only, or its type has no stored form.");
        }
        return false;
    }

    private static ValueKind FindKind(Type type)
    {
        if (type.IsArray)
            return type.IsSZArray ? Of(type.GetElementType()!, ValueKind.Array) : ValueKind.None;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Of(type.GetGenericArguments()[0], ValueKind.List);
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return KindOf(inner) == ValueKind.Plain ? ValueKind.Plain : ValueKind.None;
        if (PlainValue.Supports(type))
            return ValueKind.Plain;
        if (typeof(EngineObject).IsAssignableFrom(type))
            return ValueKind.Reference;
        if (type == typeof(object))
            return ValueKind.Open;
        if (type.IsPointer || type.IsByRefLike || typeof(Delegate).IsAssignableFrom(type) || IsForeign(type))
            return ValueKind.None;
        if (type.IsInterface)
            return ValueKind.Open;
        if (IsOfEntities(type))
            return ValueKind.None;
        if (type.IsAbstract)
            return ValueKind.Open;
        return type.IsValueType || HasPlainConstructor(type) ? ValueKind.Record : ValueKind.None;
    }

    private static ValueKind Of(Type element, ValueKind whole) =>
        KindOf(element) == ValueKind.None ? ValueKind.None : whole;

    /// <summary>Returns true for entities, contexts and systems, which must not be copied.</summary>
    private static bool IsOfEntities(Type type)
    {
        for (var t = type; t is not null; t = t.BaseType)
        {
            if (t.Assembly == typeof(Entity).Assembly)
                return true;
        }
        return false;
    }

    private static bool HasPlainConstructor(Type type)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        return type.GetConstructor(Any, Type.EmptyTypes) is not null;
    }
}

using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>A field or property that clips can set. Looked up once per class.</summary>
internal abstract class AnimatedMember
{
    private static readonly ConcurrentDictionary<(Type, string), AnimatedMember?> s_Members = new();

    /// <summary>True when its values can be interpolated.</summary>
    public abstract bool IsSmooth { get; }

    private protected abstract bool IsSupported { get; }

    /// <summary>Returns null when the class has no such member, or one of a type that clips do not support.</summary>
    public static AnimatedMember? Find(Type owner, string name) =>
        s_Members.GetOrAdd((owner, name), static key => Search(key.Item1, key.Item2));

    public abstract ClipValue Read(object owner);

    public abstract void Write(object owner, ClipValue value);

    private static AnimatedMember? Search(Type owner, string name)
    {
        const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.DeclaredOnly;
        for (var type = owner; type is not null; type = type.BaseType)
        {
            if (type.GetProperty(name, Declared) is { CanRead: true, CanWrite: true } property)
                return Make(property, property.PropertyType);
            if (type.GetField(name, Declared) is { IsInitOnly: false } field)
                return Make(field, field.FieldType);
        }
        return null;
    }

    private static AnimatedMember? Make(MemberInfo member, Type type)
    {
        var ofType = typeof(AnimatedMember<,>).MakeGenericType(member.DeclaringType!, type);
        var made = (AnimatedMember)Activator.CreateInstance(ofType, member)!;
        return made.IsSupported ? made : null;
    }
}

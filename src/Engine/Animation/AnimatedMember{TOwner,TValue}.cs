/*
 * Reads and writes one member through delegates built once in the constructor, so playback needs
 * no reflection per frame. Values travel as ClipValue: references to engine objects in Asset,
 * everything else as numbers converted by ClipNumbers.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Marrowick.Engine;

internal sealed class AnimatedMember<TOwner, TValue> : AnimatedMember
{
    private static readonly bool s_IsAsset = typeof(EngineObject).IsAssignableFrom(typeof(TValue));

    private readonly Func<TOwner, TValue> m_Read;
    private readonly Action<TOwner, TValue> m_Write;

    /// <summary>
    /// Must stay public with this single parameter, because AnimatedMember.Make calls it through
    /// Activator.
    /// </summary>
    public AnimatedMember(MemberInfo member)
    {
        if (member is PropertyInfo property)
        {
            // The delegate takes the owner as its first argument, so one serves all instances;
            // nonPublic admits private accessors.
            m_Read = property.GetGetMethod(nonPublic: true)!.CreateDelegate<Func<TOwner, TValue>>();
            m_Write = property.GetSetMethod(nonPublic: true)!.CreateDelegate<Action<TOwner, TValue>>();
            return;
        }
        var (owner, value) = (Expression.Parameter(typeof(TOwner)), Expression.Parameter(typeof(TValue)));
        var field = Expression.Field(owner, (FieldInfo)member);
        m_Read = Expression.Lambda<Func<TOwner, TValue>>(field, owner).Compile();
        m_Write = Expression.Lambda<Action<TOwner, TValue>>(Expression.Assign(field, value), owner, value).Compile();
    }

    public override bool IsSmooth => ClipNumbers<TValue>.IsSmooth;

    private protected override bool IsSupported => s_IsAsset || ClipNumbers<TValue>.IsSupported;

    public override ClipValue Read(object owner) => ClipValue.Of(m_Read((TOwner)owner));

    /// <summary>
    /// The cast through object lets a null asset clear the member, while an asset of another type
    /// throws.
    /// </summary>
    public override void Write(object owner, ClipValue value) => m_Write(
        (TOwner)owner, s_IsAsset ? (TValue)(object)value.Asset! : ClipNumbers<TValue>.To(value.Numbers));
}

/*
 * Finds by reflection which hooks a component class overrides and keeps the answers per type in a
 * static dictionary. Callers come in through For, which returns the stored table or builds one;
 * the constructor then fills the flags and the frame order. Pointer hooks wait until they are
 * first read, but go through the same Overrides test.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>Records which per-frame hooks a component class overrides, so that only those are called.</summary>
internal sealed class HookTable
{
    private static readonly ConcurrentDictionary<Type, HookTable> s_Tables = new();

    private readonly Type m_Type;
    private PointerHook[]? m_PointerHooks;

    private HookTable(Type type)
    {
        m_Type = type;
        HasFrame = Overrides(type, nameof(Component.Frame));
        HasLateFrame = Overrides(type, nameof(Component.LateFrame));
        HasPhysicsStep = Overrides(type, nameof(Component.PhysicsStep));
        // Overriding only CollisionStayed sets both flags; overriding only TriggerEntered sets
        // HasTouches alone.
        HasTouches = HasStays = Overrides(type, nameof(Component.CollisionStayed), typeof(Collision));
        HasTouches |= Overrides(type, nameof(Component.CollisionEntered), typeof(Collision))
            || Overrides(type, nameof(Component.CollisionLeft), typeof(Collision))
            || Overrides(type, nameof(Component.TriggerEntered), typeof(Collider))
            || Overrides(type, nameof(Component.TriggerLeft), typeof(Collider));
        HasVisibility = Overrides(type, nameof(Component.BecameVisible))
            || Overrides(type, nameof(Component.BecameInvisible));
        // A subclass without its own attribute inherits its base class's order. With none, 0 sorts
        // after negative orders and before positive ones.
        FrameOrder = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
    }

    public bool HasFrame { get; }

    public bool HasLateFrame { get; }

    public bool HasPhysicsStep { get; }

    /// <summary>True when it overrides any trigger or collision hook.</summary>
    public bool HasTouches { get; }

    public bool HasStays { get; }

    public bool HasVisibility { get; }

    public int FrameOrder { get; }

    /// <summary>Looked up on first use, since few classes ever receive pointer events.</summary>
    public PointerHook[] PointerHooks =>
        m_PointerHooks ??= [.. PointerHook.All.Where(hook => Overrides(m_Type, hook.Name, hook.Arguments))];

    public static HookTable For(Type type) => s_Tables.GetOrAdd(type, static t => new HookTable(t));

    private static bool Overrides(Type type, string hook, params Type[] arguments)
    {
        const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // Reflection returns the most derived version, so an override in an intermediate base
        // class counts too. A name or argument list that matches no method gives null and throws
        // here.
        return type.GetMethod(hook, Instance, arguments)!.DeclaringType != typeof(Component);
    }
}

using System.Collections.Concurrent;
using System.Reflection;

namespace Marrowick.Engine;

/// <summary>Which per-frame hooks a component class really has, so that the passes visit nobody in vain.</summary>
internal sealed class HookTable
{
    private static readonly ConcurrentDictionary<Type, HookTable> s_Tables = new();

    private HookTable(Type type)
    {
        HasFrame = Overrides(type, nameof(Component.Frame));
        HasLateFrame = Overrides(type, nameof(Component.LateFrame));
        HasPhysicsStep = Overrides(type, nameof(Component.PhysicsStep));
        FrameOrder = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
    }

    public bool HasFrame { get; }

    public bool HasLateFrame { get; }

    public bool HasPhysicsStep { get; }

    public int FrameOrder { get; }

    public static HookTable For(Type type) => s_Tables.GetOrAdd(type, static t => new HookTable(t));

    private static bool Overrides(Type type, string hook)
    {
        const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        return type.GetMethod(hook, Instance, Type.EmptyTypes)!.DeclaringType != typeof(Component);
    }
}

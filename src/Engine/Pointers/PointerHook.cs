/*
 * Represents each pointer hook as an object, so that the same code can search for and call any of
 * them. Callers pick a receiver with FindTaker, which climbs from an object to its ancestors, and
 * pass it to Tell, which calls the hook on the components of that object alone. Both ask
 * IsHeardBy, so components that are off or lack the hook are skipped.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>One of the hooks through which components receive pointer events.</summary>
internal sealed class PointerHook
{
    public static readonly PointerHook Entered =
        new(nameof(Component.PointerEntered), static (c, e) => c.PointerEntered(e));
    public static readonly PointerHook Left = new(nameof(Component.PointerLeft), static (c, e) => c.PointerLeft(e));
    public static readonly PointerHook Down = new(nameof(Component.PointerDown), static (c, e) => c.PointerDown(e));
    public static readonly PointerHook Up = new(nameof(Component.PointerUp), static (c, e) => c.PointerUp(e));
    public static readonly PointerHook Clicked =
        new(nameof(Component.PointerClicked), static (c, e) => c.PointerClicked(e));
    public static readonly PointerHook DragPossible =
        new(nameof(Component.DragPossible), static (c, e) => c.DragPossible(e));
    public static readonly PointerHook DragStarted =
        new(nameof(Component.DragStarted), static (c, e) => c.DragStarted(e));
    public static readonly PointerHook Dragged = new(nameof(Component.Dragged), static (c, e) => c.Dragged(e));
    public static readonly PointerHook DragEnded = new(nameof(Component.DragEnded), static (c, e) => c.DragEnded(e));
    public static readonly PointerHook WheelTurned =
        new(nameof(Component.WheelTurned), static (c, e) => c.WheelTurned(e));
    public static readonly PointerHook Selected = new(nameof(Component.Selected), static c => c.Selected());
    public static readonly PointerHook Deselected = new(nameof(Component.Deselected), static c => c.Deselected());

    /// <summary>
    /// Must stay below the hooks: static fields are initialised in the order of the text, and the
    /// list would otherwise hold nulls. A new hook has to be added here by hand.
    /// </summary>
    public static readonly IReadOnlyList<PointerHook> All =
    [
        Entered, Left, Down, Up, Clicked, DragPossible, DragStarted, Dragged, DragEnded, WheelTurned,
        Selected, Deselected,
    ];

    private readonly Action<Component, PointerEvent?> m_Call;

    /// <summary>
    /// The null-forgiving operator checks nothing: Tell must be given an event for these hooks, or
    /// the component receives null.
    /// </summary>
    private PointerHook(string name, Action<Component, PointerEvent> call)
    {
        Name = name;
        Arguments = [typeof(PointerEvent)];
        m_Call = (component, pointer) => call(component, pointer!);
    }

    /// <summary>
    /// Wraps a call without an argument to fit m_Call, which drops the event.
    /// </summary>
    private PointerHook(string name, Action<Component> call)
    {
        Name = name;
        Arguments = [];
        m_Call = (component, _) => call(component);
    }

    public string Name { get; }

    public Type[] Arguments { get; }

    /// <summary>Finds the nearest object, from this one upwards, that has the hook.</summary>
    public SceneObject? FindTaker(SceneObject? from)
    {
        for (var o = from; o is not null; o = o.Parent)
        {
            foreach (var component in o.ComponentList)
            {
                if (IsHeardBy(component))
                    return o;
            }
        }
        return null;
    }

    /// <summary>
    /// Finds the nearest one that accepts a drag or scroll in this screen direction, or else the nearest of all.
    /// </summary>
    public SceneObject? FindTaker(SceneObject? from, Vector2 way)
    {
        var nearest = FindTaker(from);
        // If an inner list accepts only sideways drags and its ancestor only upright ones, a way
        // of (3, 40) yields the ancestor. If neither accepts it, the inner list is returned.
        for (var o = nearest; o is not null; o = FindTaker(o.Parent))
        {
            foreach (var component in o.ComponentList)
            {
                if (IsHeardBy(component) && component.WantsWay(way))
                    return o;
            }
        }
        return nearest;
    }

    /// <param name="pointer">Null for hooks without an argument.</param>
    public void Tell(SceneObject? target, PointerEvent? pointer = null)
    {
        // Lets callers pass on a FindTaker result that found nothing.
        if (target == null)
            return;
        // Loops over a copy, as a hook may add or remove components of this object.
        foreach (var component in target.ComponentList.ToArray())
        {
            // Asked right before each call, so that a component switched off by an earlier one is
            // left out.
            if (IsHeardBy(component))
                Guard.Run((component, hook: this, pointer),
                    static told => told.hook.m_Call(told.component, told.pointer));
        }
    }

    private bool IsHeardBy(Component component) => component.IsOn && component.Hooks.PointerHooks.Contains(this);
}

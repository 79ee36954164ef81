using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// One capability of a <see cref="SceneObject"/>. The engine calls its hooks in this order:
/// <see cref="Created"/>, <see cref="Enabled"/>, <see cref="Started"/>, then <see cref="Frame"/> and
/// <see cref="LateFrame"/> each frame, <see cref="Disabled"/>, <see cref="Destroyed"/>.
/// An override replaces the hook of its base class and calls the base when it wants both.
/// </summary>
public abstract partial class Component : EngineObject
{
    [Authored] private bool m_IsEnabled = true;
    private HookTable? m_Hooks;
    private bool m_CreatedRan;
    private bool m_DestroyedRan;

    /// <summary>Set between creation and the enable pass of its tree, which will enable it.</summary>
    private bool m_AwaitsEnable;

    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>The component's own switch. It is enabled only while its object is active in the tree, too.</summary>
    public bool IsEnabled
    {
        get => m_IsEnabled;
        set
        {
            if (m_IsEnabled == value || !CanChange())
                return;
            m_IsEnabled = value;
            if (!value)
                SwitchOff();
            else if (m_CreatedRan && !m_AwaitsEnable)
                SwitchOn();
        }
    }

    /// <summary>True between <see cref="Enabled"/> and <see cref="Disabled"/>.</summary>
    public bool IsOn { get; private set; }

    internal HookTable Hooks => m_Hooks ??= HookTable.For(GetType());

    internal bool StartedRan { get; private set; }

    /// <summary>True between its first and its last hook.</summary>
    internal bool IsAlive => m_CreatedRan && !m_DestroyedRan;

    /// <summary>True when the component needs an object with a <see cref="CanvasTransform"/>.</summary>
    internal virtual bool NeedsRectangle => false;

    public override string ToString() => $"{GetType().Name} on {(SceneObject is null ? "nothing" : SceneObject.Path)}";

    /// <summary>Called when the object is first active in the tree, even if this component is disabled.</summary>
    protected internal virtual void Created() { }

    protected internal virtual void Enabled() { }

    /// <summary>Called once, before the first frame in which the component is enabled.</summary>
    protected internal virtual void Started() { }

    protected internal virtual void Frame() { }

    /// <summary>Called after all <see cref="Frame"/> hooks and animations of this frame.</summary>
    protected internal virtual void LateFrame() { }

    /// <summary>Called in fixed steps of physics time: none, one or several per frame.</summary>
    protected internal virtual void PhysicsStep() { }

    protected internal virtual void Disabled() { }

    /// <summary>Called once, and only if <see cref="Created"/> has run.</summary>
    protected internal virtual void Destroyed() { }

    protected internal virtual void FocusLost() { }

    protected internal virtual void FocusRegained() { }

    protected internal virtual void Paused() { }

    protected internal virtual void Resumed() { }

    /// <summary>The game is about to close; preferences and files can still be written.</summary>
    protected internal virtual void Quitting() { }

    /// <summary>
    /// Called after each change of <see cref="IsOn"/>, before the hook. Engine components use it, since it also runs
    /// when a subclass overrides the hook without calling its base.
    /// </summary>
    private protected virtual void Switched() { }

    /// <summary>
    /// Starts components together: first every <see cref="Created"/>, then every <see cref="Enabled"/>. A component
    /// that was disabled during the first pass is left out of the second.
    /// </summary>
    internal static void BringUp(params ReadOnlySpan<Component> components)
    {
        foreach (var component in components)
            component.m_AwaitsEnable = true;
        foreach (var component in components)
        {
            if (component.m_CreatedRan || component.IsGone || !component.SceneObject.IsActiveInTree)
                continue;
            component.m_CreatedRan = true;
            Guard.Run(component, static c => c.Created());
        }
        foreach (var component in components)
        {
            component.m_AwaitsEnable = false;
            if (component.m_IsEnabled)
                component.SwitchOn();
        }
    }

    internal void RunStarted()
    {
        StartedRan = true;
        Guard.Run(this, static c => c.Started());
        if (IsOn)
            SceneObject.Host.Passes.Join(this);
    }

    internal void SwitchOff()
    {
        if (!IsOn)
            return;
        IsOn = false;
        Switched();
        SceneObject.Host.Passes.Leave(this);
        Guard.Run(this, static c => c.Disabled());
    }

    internal void RunDestroyed()
    {
        if (!IsAlive)
            return;
        m_DestroyedRan = true;
        // The hooks may have enabled it again, or not disabled it yet.
        SwitchOff();
        Guard.Run(this, static c => c.Destroyed());
    }

    /// <summary>Returns false for a destroyed component, and logs that once for each calling method.</summary>
    private protected bool CanUse([CallerMemberName] string operation = "") =>
        !IsGone || Guard.RefuseGone(this, operation);

    /// <summary>Like <see cref="CanUse"/>, and also refuses changes to a finished template.</summary>
    private bool CanChange([CallerMemberName] string operation = "") =>
        CanUse(operation) && (SceneObject is null || SceneObject.CanChange(operation));

    private void SwitchOn()
    {
        if (IsOn || !IsAlive || !SceneObject.IsActiveInTree)
            return;
        IsOn = true;
        Switched();
        Guard.Run(this, static c => c.Enabled());
        if (!IsOn)
            return;
        if (StartedRan)
            SceneObject.Host.Passes.Join(this);
        else
            SceneObject.Host.Passes.AwaitStart(this);
    }
}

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

    /// <summary>Its tree is coming up: the enable pass that follows will switch it on.</summary>
    private bool m_AwaitsEnable;

    /// <summary>The object that carries this component.</summary>
    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>The component's own switch; it is at work only while its object is active in the tree too.</summary>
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

    /// <summary>Between the first hook and the last: reports reach it, and its end will be told.</summary>
    internal bool IsAlive => m_CreatedRan && !m_DestroyedRan;

    /// <summary>It can only lie on an object that is placed by a <see cref="CanvasTransform"/>.</summary>
    internal virtual bool NeedsRectangle => false;

    public override string ToString() => $"{GetType().Name} on {(SceneObject is null ? "nothing" : SceneObject.Path)}";

    /// <summary>First time the object is active in the tree, even when this component is switched off.</summary>
    protected internal virtual void Created() { }

    protected internal virtual void Enabled() { }

    /// <summary>Once, before the first frame in which the component is at work.</summary>
    protected internal virtual void Started() { }

    protected internal virtual void Frame() { }

    /// <summary>After all frames and animations of this step.</summary>
    protected internal virtual void LateFrame() { }

    /// <summary>In fixed steps of physics time: none, one or several a frame.</summary>
    protected internal virtual void PhysicsStep() { }

    protected internal virtual void Disabled() { }

    /// <summary>Once, if <see cref="Created"/> has run.</summary>
    protected internal virtual void Destroyed() { }

    protected internal virtual void FocusLost() { }

    protected internal virtual void FocusRegained() { }

    protected internal virtual void Paused() { }

    protected internal virtual void Resumed() { }

    /// <summary>The game is about to close; preferences and files can still be written.</summary>
    protected internal virtual void Quitting() { }

    /// <summary>
    /// After each change of <see cref="IsOn"/>, before the hook. For components of the engine itself: they must work
    /// also when a hook is overridden without calling its base.
    /// </summary>
    private protected virtual void Switched() { }

    /// <summary>
    /// Brings components up as one: first every <see cref="Created"/>, then every <see cref="Enabled"/>.
    /// What is switched off during the first pass is left out of the second.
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
        // Hooks around it may have switched it on again, or not off yet.
        SwitchOff();
        Guard.Run(this, static c => c.Destroyed());
    }

    /// <summary>False for a destroyed component, with one log line for each place that still calls it.</summary>
    private protected bool CanUse([CallerMemberName] string operation = "") =>
        !IsGone || Guard.RefuseGone(this, operation);

    /// <summary>Like <see cref="CanUse"/>, and refuses changes to a finished template.</summary>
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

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
    private bool m_IsEnabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>The component's own switch; it is at work only while its object is active in the tree too.</summary>
    public bool IsEnabled
    {
        get => m_IsEnabled;
        set
        {
            if (m_IsEnabled == value || !CanUse())
                return;
            m_IsEnabled = value;
            if (!value)
                SwitchOff();
            else if (CreatedRan && !AwaitsEnable && SceneObject.IsActiveInTree)
                SwitchOn();
        }
    }

    /// <summary>True between <see cref="Enabled"/> and <see cref="Disabled"/>.</summary>
    public bool IsOn { get; private set; }

    internal HookTable Hooks => m_Hooks ??= HookTable.For(GetType());

    private HookTable? m_Hooks;

    internal bool CreatedRan { get; private set; }

    internal bool StartedRan { get; private set; }

    /// <summary>Its tree is coming up: the enable pass that follows will switch it on.</summary>
    internal bool AwaitsEnable { get; set; }

    /// <summary>Marked for destruction at the end of this frame; searches no longer find it.</summary>
    internal bool IsDoomed { get; set; }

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

    internal void RunCreated()
    {
        CreatedRan = true;
        Guard.Run(this, static c => c.Created());
    }

    internal void RunStarted()
    {
        StartedRan = true;
        Guard.Run(this, static c => c.Started());
        if (IsOn)
            SceneObject.Host.Passes.Join(this);
    }

    internal void SwitchOn()
    {
        if (IsOn)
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
        if (CreatedRan)
            Guard.Run(this, static c => c.Destroyed());
    }

    /// <summary>False for a destroyed component, with one log line for each place that still calls it.</summary>
    private protected bool CanUse([CallerMemberName] string operation = "") => !IsGone || Guard.RefuseGone(this, operation);
}

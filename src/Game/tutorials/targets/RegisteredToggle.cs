/*
 * Listens to the toggle on the target and moves to the new one on Update, where the base class
 * first calls Unregister.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tutorial target that reports changes of a toggle.</summary>
public sealed class RegisteredToggle : RegisteredObject
{
    private readonly Action<bool> m_OnToggle;
    private Toggle? m_Toggle;

    public RegisteredToggle(SceneObject target, Action onToggle) : base(target)
    {
        // The new value is dropped, so switching on and off both count. The wrapper is kept in a
        // field because Remove needs the delegate that was added.
        m_OnToggle = _ => onToggle();
        Listen();
    }

    public override void Unregister()
    {
        if (m_Toggle != null)
            m_Toggle.Changed.Remove(m_OnToggle);
        m_Toggle = null;
    }

    public override void Update(SceneObject target)
    {
        base.Update(target);
        Listen();
    }

    private void Listen()
    {
        m_Toggle = m_GameObject.GetComponent<Toggle>();
        if (m_Toggle != null)
            m_Toggle.Changed.Add(m_OnToggle);
    }
}

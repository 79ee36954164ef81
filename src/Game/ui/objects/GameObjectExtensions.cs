/*
 * Lets other code observe when an object is enabled or disabled, through a hidden component that
 * GetStateListener adds on demand and that forwards its own callbacks as events.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static class GameObjectExtensions
{
    /// <summary>Receives activation and deactivation of an object.</summary>
    public interface IStateListener
    {
        event Action? Enabled;

        event Action? Disabled;
    }

    /// <summary>
    /// Repeated calls return the same listener, so subscribers share one component per object.
    /// </summary>
    public static IStateListener GetStateListener(this SceneObject target)
    {
        var listener = target.GetComponent<ObjectStateListener>();
        return listener == null ? target.AddComponent<ObjectStateListener>() : listener;
    }

    private sealed class ObjectStateListener : Component, IStateListener
    {
        private Action? m_Enabled;
        private Action? m_Disabled;

        /// <summary>
        /// Implemented explicitly, because the name is taken by the inherited method that is
        /// overridden below.
        /// </summary>
        event Action? IStateListener.Enabled
        {
            add => m_Enabled += value;
            remove => m_Enabled -= value;
        }

        event Action? IStateListener.Disabled
        {
            add => m_Disabled += value;
            remove => m_Disabled -= value;
        }

        /// <summary>
        /// Reports changes only; whoever subscribes later is not told the current state.
        /// </summary>
        protected override void Enabled() => m_Enabled?.Invoke();

        protected override void Disabled() => m_Disabled?.Invoke();
    }
}

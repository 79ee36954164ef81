/*
 * Holds the choices that AudioPlayer offers for authoring, and the condition check it shares with
 * AudioEventPlayer. Both give their ObjectStateChecker array to Pass before playing, and a false
 * result skips the sound or music.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public partial class AudioPlayer
{
    public enum GameEventTrigger
    {
        None,
        ObjectStart,
        ObjectDestroy,
        ObjectEnable,
        ObjectDisable,
        ButtonPressed,
        OnRendererBecameVisible,
        OnRendererBecameInvisible,
    }

    public enum AudioType
    {
        SoundEffects,
        VO,
        Music,
    }

    public enum ObjectState
    {
        None,
        Enabled,
        Disabled,
        HasChild,
    }

    /// <summary>Condition for playing a sound.</summary>
    public struct ObjectStateChecker
    {
        public SceneObject? m_ObjectToCheck;

        /// <summary>Checks the active state of the object itself, ignoring its parents.</summary>
        public ObjectState m_ObjectStateToCheckFor;

        /// <summary>Evaluates only the first condition that is set.</summary>
        internal static bool Pass(ObjectStateChecker[] checks)
        {
            foreach (var check in checks)
            {
                if (check.m_ObjectToCheck == null || check.m_ObjectStateToCheckFor == ObjectState.None)
                    continue;
                // For Enabled and Disabled, the comparison is true when the activity agrees with
                // the wish: for Disabled the right side is false, so an inactive object passes
                // (false == false).
                return check.m_ObjectStateToCheckFor == ObjectState.HasChild
                    ? check.m_ObjectToCheck.Children.Count > 0
                    : check.m_ObjectToCheck.IsActive == (check.m_ObjectStateToCheckFor == ObjectState.Enabled);
            }
            // Reached with an empty array or with unset entries only: without a condition the
            // sound may play.
            return true;
        }
    }
}

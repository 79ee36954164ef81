namespace Marrowick.Engine;

/// <summary>Shows the state of the control on the same object.</summary>
public abstract class ControlLook : Component
{
    /// <param name="atOnce">
    /// True when the control has just been enabled, so that there is nothing to animate from.
    /// </param>
    protected internal abstract void Show(ControlState state, bool atOnce);
}

namespace Marrowick.Engine;

/// <summary>Shows the state of the control on the same object.</summary>
public abstract class ControlLook : Component
{
    /// <param name="atOnce">The control has just come up: there is nothing to move from.</param>
    protected internal abstract void Show(ControlState state, bool atOnce);
}

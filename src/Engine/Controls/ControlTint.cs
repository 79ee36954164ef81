/*
 * Replaces the target's whole tint when the control reports a new state, so a tint set elsewhere
 * is lost; the normal state gives white, and changes are never animated.
 */
namespace Marrowick.Engine;

/// <summary>Tints an element according to the state of the control.</summary>
public sealed class ControlTint : ControlLook
{
    public CanvasElement? Target;
    public Colour PressedTint = new(0.8f, 0.8f, 0.8f);
    public Colour DisabledTint = new(0.8f, 0.8f, 0.8f, 0.5f);

    protected internal override void Show(ControlState state, bool atOnce)
    {
        if (Target == null)
            return;
        Target.Tint = state switch
        {
            ControlState.Pressed => PressedTint,
            ControlState.Disabled => DisabledTint,
            _ => Colour.White,
        };
    }
}

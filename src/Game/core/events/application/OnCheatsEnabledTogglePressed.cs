/*
 * Reports a press of the cheats toggle to observers, with the value of the toggle.
 */
namespace Marrowick.Game;

public sealed class OnCheatsEnabledTogglePressed(bool toggleValue) : GameEvent<OnCheatsEnabledTogglePressed>
{
    public readonly bool m_ToggleValue = toggleValue;

    public static void Post(bool toggleValue) => new OnCheatsEnabledTogglePressed(toggleValue).PostInternal(EVENT_ID);
}

/*
 * Reports a pressed tab and passes the tab itself for observers to compare.
 */
namespace Marrowick.Game;

public sealed class UITabPressedEvent(UISingleTab tabPressed) : GameEvent<UITabPressedEvent>
{
    public readonly UISingleTab tabPressed = tabPressed;

    public static void Post(UISingleTab tabPressed) => new UITabPressedEvent(tabPressed).PostInternal(EVENT_ID);
}

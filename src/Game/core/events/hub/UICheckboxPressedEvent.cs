/*
 * Reports a pressed checkbox and passes the checkbox itself, so observers can compare it with
 * theirs.
 */
namespace Marrowick.Game;

public sealed class UICheckboxPressedEvent(UICheckbox checkboxPressed) : GameEvent<UICheckboxPressedEvent>
{
    public readonly UICheckbox checkboxPressed = checkboxPressed;

    public static void Post(UICheckbox checkboxPressed) =>
        new UICheckboxPressedEvent(checkboxPressed).PostInternal(EVENT_ID);
}

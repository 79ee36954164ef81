/*
 * Reports a tab switch in the progress modal: true for the goal tab, otherwise false.
 */
namespace Marrowick.Game;

public sealed class ProgressModalTabSwitchEvent(bool isGoalTab) : GameEvent<ProgressModalTabSwitchEvent>
{
    public readonly bool isGoalTab = isGoalTab;

    public static void Post(bool isGoalTab) => new ProgressModalTabSwitchEvent(isGoalTab).PostInternal(EVENT_ID);
}

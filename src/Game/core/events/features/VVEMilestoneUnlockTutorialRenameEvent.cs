/*
 * Passes the name selected in the rename step of the VVE milestone unlock tutorial to observers.
 */
namespace Marrowick.Game;

public sealed class VVEMilestoneUnlockTutorialRenameEvent(string selectedName)
    : GameEvent<VVEMilestoneUnlockTutorialRenameEvent>
{
    public readonly string selectedName = selectedName;

    public static void Post(string selectedName) =>
        new VVEMilestoneUnlockTutorialRenameEvent(selectedName).PostInternal(EVENT_ID);
}

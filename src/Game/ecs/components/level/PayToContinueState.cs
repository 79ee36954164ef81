/*
 * Lists the stages of a paid continuation; Started is the zero value because there is no None.
 */
namespace Marrowick.Game;

public enum PayToContinueState
{
    Started,
    Succeeded,
    Failed,
    ModalDismissedResume,
    ModalDismissedPause,
}

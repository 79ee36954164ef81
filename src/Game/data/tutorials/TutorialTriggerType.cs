/*
 * Lists the kinds of tutorial trigger; TutorialTriggerTypeUtils.Parse falls back to kUnknown, not
 * Other.
 */
namespace Marrowick.Game;

public enum TutorialTriggerType
{
    ChangeScene,
    PushScene,
    EnterVenueChapterLevel,
    EnterLevelPrescreen,
    EnterMap,
    EnterStore,
    EnterLevelPostscreen,
    InsufficientCurrency,
    Quest,
    EnterMapEditMode,
    EnterPayToContinue,
    Other,
    kUnknown,
}

/*
 * Runs the steps of tutorials through child systems that hand progress on in the shared contexts.
 * Nothing here calls a step directly: a system works when its turn comes, so its position in the
 * list decides how many frames a chain of steps takes. A chain that moves down the list can finish
 * in one frame, and a jump back up costs one more. The feature is the last child of
 * MarrowickSystems, so venue systems see what a step has changed only in the next frame.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Systems for tutorial steps. A step started by another one runs in the same frame if its system comes later,
/// otherwise in the next.
/// </summary>
public sealed class TutorialSystems : ActivatableFeature
{
    public TutorialSystems(Contexts contexts)
    {
        Add(new HasItemLogicBranchTutorialStepSystem(contexts));
        Add(new WhitelistTapTutorialStepSystem(contexts));
        // Example: when this wait ends and leads to an arrow step and then a highlight step, all
        // three can run in one frame because their systems follow in that order; a whitelist step
        // started here would wait for the next frame.
        Add(new WaitForTapTutorialStepSystem(contexts));
        Add(new PlaceArrowAtEntityTutorialStepSystem(contexts));
        Add(new PlaceHighlightAtEntityTutorialStepSystem(contexts));
        Add(new DestroyActiveHighlightTutorialStepSystem(contexts));
        Add(new DestroyActiveArrowTutorialStepSystem(contexts));
        Add(new WaitForTimeTutorialStepSystem(contexts));
        Add(new WaitForDelayTutorialStepSystem(contexts));
        // Runs after the venues have handled this frame's taps, so a block set here applies to
        // them from the next frame.
        Add(new BlockAllTapsTutorialStepSystem(contexts));
        Add(new RemoveBlockAllTapsTutorialStepSystem(contexts));
        Add(new WaitForAnyTapTutorialStepSystem(contexts));
        Add(new MoveMapCameraTutorialStepSystem(contexts));
        Add(new RemoveTutorialSpeechBubbleTutorialStepSystem(contexts));
        Add(new ActionTutorialStepSystem(contexts));
        Add(new LoadVenueLevelTutorialStepSystem(contexts));
        Add(new LoadVenueSceneTutorialStepSystem(contexts));
        Add(new SetStateVariableTutorialStepSystem(contexts));
        Add(new CreateVenuePartyListTutorialStepSystem(contexts));
        Add(new AddToVenuePartyTutorialStepSystem(contexts));
        Add(new AdvanceCustomerQueueTutorialStepSystem(contexts));
        Add(new PauseLevelTimerTutorialStepSystem(contexts));
        Add(new AddFrenzyPointsTutorialStepSystem(contexts));
        Add(new SetStationTimerTimeTutorialStepSystem(contexts));
        Add(new ClaimItemTutorialStepSystem(contexts));
        Add(new AutoScrollScrollRectToElementTutorialStepSystem(contexts));
        // Another 39 systems below still run in the frame in which a tutorial finishes here, so
        // they must cope with one that has just ended.
        Add(new FinishTutorialStepSystem(contexts));
        Add(new SetPauseStateTutorialStepSystem(contexts));
        Add(new OverrideTimerTutorialStepSystem(contexts));
        Add(new SetConfigMacrosTutorialStepSystem(contexts));
        Add(new SetPauseStateToEntityTutorialStepSystem(contexts));
        Add(new PauseEntityAtTimeRemainingTutorialStepSystem(contexts));
        // Splits the list: systems below see its update in the same frame, those above in the
        // next.
        Add(new TutorialStepUpdateSystem(contexts));
        Add(new FollowDeepLinkTutorialStepSystem(contexts));
        Add(new ResetPlayerIdleInVenueForReminderSystem(contexts));
        Add(new PlayCutSceneTutorialStepSystem(contexts));
        Add(new QuestStatusLogicBranchTutorialStepSystem(contexts));
        Add(new QuestStatusLogicSwitchTutorialStepSystem(contexts));
        Add(new WaitForQuestStatusTutorialStepSystem(contexts));
        // A jump to a step whose system stands above takes effect in the next frame, which also
        // keeps a loop of steps from running endlessly within one frame.
        Add(new GoToStepIdTutorialStepSystem(contexts));
        Add(new StartQuestTutorialStepSystem(contexts));
        Add(new AssignPartiesToTablesTutorialStepSystem(contexts));
        Add(new UnlockFeatureTutorialStepSystem(contexts));
        Add(new SetComponentEnabledStatusTutorialStepSystem(contexts));
        Add(new OverrideVenueStoreRecTutorialStepSystem(contexts));
        Add(new OverrideLevelFinishStatsTutorialStepSystem(contexts));
        Add(new RefreshRegisteredObjectsTutorialStepSystem(contexts));
        Add(new SetPostLevelContextTutorialStepSystem(contexts));
        Add(new TakeOrdersFromCustomersTutorialStepSystem(contexts));
        Add(new TutorialCustomerStateListenerSystem(contexts));
        Add(new RefreshVenueStoreTutorialStepSystem(contexts));
        Add(new HasRegisteredObjectLogicBranchTutorialStepSystem(contexts));
        Add(new FinishCurrentVenueLevelTutorialStepSystem(contexts));
        Add(new OverrideGlobalStoreTilesTutorialStepSystem(contexts));
        Add(new AutoCollectLootFromCustomersTutorialStepSystem(contexts));
        Add(new WaitForAssetSetTutorialStepSystem(contexts));
        Add(new GameEventTutorialStepSystem(contexts));
        Add(new PushSceneTutorialStepSystem(contexts));
        Add(new WaitForGameEventTutorialStepSystem(contexts));
        Add(new ChangeSceneTutorialStepSystem(contexts));
        Add(new PreventTutorialIfAssetSetIsntDownloadedTutorialStepSystem(contexts));
        Add(new WaitForNewItemModalShouldAppearTutorialStepSystem(contexts));
        Add(new EventStatusLogicBranchTutorialStepSystem(contexts));
        Add(new AbortTutorialTutorialStepSystem(contexts));
        Add(new StartWaitForSupplyTutorialStepSystem(contexts));
        // Stands after its start system, so a wait whose supply is already there can finish in the
        // frame in which it starts.
        Add(new FinishWaitForSupplySystem(contexts));
    }
}

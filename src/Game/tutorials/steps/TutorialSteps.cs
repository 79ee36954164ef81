/*
 * Turns the configuration of a step into the component that starts it. Make finds the factory for
 * the step type, runs it with the step's parameters and then attaches those parameters, in both
 * their forms, to the new component. IndexOf serves the other end: TutorialStepSystem{TStep} uses
 * the index of its component type to build its trigger and to read the component back from the
 * entity. A new kind of step therefore needs an entry in the table, a component type listed in
 * TutorialComponentsLookup and a system that handles that component.
 */
namespace Marrowick.Game;

/// <summary>Creates the component for a step of a file.</summary>
internal static class TutorialSteps
{
    /// <summary>
    /// Holds factories and not finished components, because a component carries the state of one
    /// run, such as currentWaitTime, currentPoints or the onFinished callback, and must not be
    /// shared between steps. The pairs are written out since the names do not follow one pattern:
    /// WhitelistTaps makes a TapWhiteList component, InvokeGameEvent a GameEvent one and
    /// LoadCurrentVenueScene a LoadVenueScene one. A type entered twice would not fail, as the
    /// later entry replaces the earlier. WaitForSupply alone uses the parameters here, so its
    /// supply id is fixed at creation and later changes to the parameters do not reach it.
    /// </summary>
    private static readonly Dictionary<TutorialStepType, Func<Dictionary<string, string>?, TutorialStepComponent>> s_Makers = new()
    {
        [TutorialStepType.PlaceArrowAtEntity] = static _ => new PlaceArrowAtEntityTutorialStepComponent(),
        [TutorialStepType.WhitelistTaps] = static _ => new TapWhiteListTutorialStepComponent(),
        [TutorialStepType.WaitForTaps] = static _ => new WaitForTapTutorialStepComponent(),
        [TutorialStepType.PlaceHighlightAtEntity] = static _ => new PlaceHighlightAtEntityTutorialStepComponent(),
        [TutorialStepType.DestroyActiveHighlight] = static _ => new DestroyActiveHighlightTutorialStepComponent(),
        [TutorialStepType.DestroyActiveArrow] = static _ => new DestroyActiveArrowTutorialStepComponent(),
        [TutorialStepType.WaitForTime] = static _ => new WaitForTimeTutorialStepComponent(),
        [TutorialStepType.BlockAllTaps] = static _ => new BlockAllTapsTutorialStepComponent(),
        [TutorialStepType.RemoveBlockAllTaps] = static _ => new RemoveBlockAllTapsTutorialStepComponent(),
        [TutorialStepType.WaitForAnyTap] = static _ => new WaitForAnyTapTutorialStepComponent(),
        [TutorialStepType.MoveMapCamera] = static _ => new MoveMapCameraTutorialStepComponent(),
        [TutorialStepType.RemoveTutorialSpeechBubble] = static _ => new RemoveTutorialSpeechBubbleTutorialStepComponent(),
        [TutorialStepType.Action] = static _ => new ActionTutorialStepComponent(),
        [TutorialStepType.LoadVenueLevel] = static _ => new LoadVenueLevelTutorialStepComponent(),
        [TutorialStepType.SetStateVariable] = static _ => new SetStateVariableTutorialStepComponent(),
        [TutorialStepType.CreateVenuePartyList] = static _ => new CreateVenuePartyListTutorialStepComponent(),
        [TutorialStepType.AdvanceCustomerQueue] = static _ => new AdvanceCustomerQueueTutorialStepComponent(),
        [TutorialStepType.LoadCurrentVenueScene] = static _ => new LoadVenueSceneTutorialStepComponent(),
        [TutorialStepType.PauseLevelTimer] = static _ => new PauseLevelTimerTutorialStepComponent(),
        [TutorialStepType.AddFrenzyPoints] = static _ => new AddFrenzyPointsTutorialStepComponent(),
        [TutorialStepType.SetStationTimerTime] = static _ => new SetStationTimerTimeTutorialStepComponent(),
        [TutorialStepType.ClaimItem] = static _ => new ClaimItemTutorialStepComponent(),
        [TutorialStepType.AddToVenuePartyList] = static _ => new AddToVenuePartyTutorialStepComponent(),
        [TutorialStepType.LerpFrenzyPoints] = static _ => new LerpFrenzyPointsTutorialStepComponent(),
        [TutorialStepType.HasItemLogicBranch] = static _ => new HasItemLogicBranchTutorialStepComponent(),
        [TutorialStepType.AutoScrollScrollRectToElement] = static _ => new AutoScrollScrollRectToElementTutorialStepComponent(),
        [TutorialStepType.FinishTutorial] = static _ => new FinishTutorialStepComponent(),
        [TutorialStepType.SetPauseState] = static _ => new SetPauseStateTutorialStepComponent(),
        [TutorialStepType.OverrideTimer] = static _ => new OverrideTimerTutorialStepComponent(),
        [TutorialStepType.SetConfigMacros] = static _ => new SetConfigMacrosTutorialStepComponent(),
        [TutorialStepType.SetPauseStateToEntity] = static _ => new SetPauseStateToEntityTutorialStepComponent(),
        [TutorialStepType.FollowDeeplink] = static _ => new FollowDeepLinkTutorialStepComponent(),
        [TutorialStepType.PlayCutScene] = static _ => new PlayCutSceneTutorialStepComponent(),
        [TutorialStepType.QuestStatusLogicBranch] = static _ => new QuestStatusLogicBranchTutorialStepComponent(),
        [TutorialStepType.QuestStatusLogicSwitch] = static _ => new QuestStatusLogicSwitchTutorialStepComponent(),
        [TutorialStepType.WaitForQuestStatus] = static _ => new WaitForQuestStatusTutorialStepComponent(),
        [TutorialStepType.GoToStepId] = static _ => new GoToStepIdTutorialStepComponent(),
        [TutorialStepType.StartQuest] = static _ => new StartQuestTutorialStepComponent(),
        [TutorialStepType.AssignPartiesToTables] = static _ => new AssignPartiesToTablesTutorialStepComponent(),
        [TutorialStepType.UnlockFeature] = static _ => new UnlockFeatureTutorialStepComponent(),
        [TutorialStepType.SetComponentEnabledStatus] = static _ => new SetComponentEnabledStatusTutorialStepComponent(),
        [TutorialStepType.OverrideVenueStoreRec] = static _ => new OverrideVenueStoreRecTutorialStepComponent(),
        [TutorialStepType.OverrideLevelFinishStats] = static _ => new OverrideLevelFinishStatsTutorialStepComponent(),
        [TutorialStepType.RefreshRegisteredObjects] = static _ => new RefreshRegisteredObjectsTutorialStepComponent(),
        [TutorialStepType.SetPostLevelContext] = static _ => new SetPostLevelContextTutorialStepComponent(),
        [TutorialStepType.TakeOrdersFromCustomers] = static _ => new TakeOrdersFromCustomersTutorialStepComponent(),
        [TutorialStepType.RefreshVenueStore] = static _ => new RefreshVenueStoreTutorialStepComponent(),
        [TutorialStepType.HasRegisteredObjectLogicBranch] = static _ => new HasRegisteredObjectLogicBranchTutorialStepComponent(),
        [TutorialStepType.FinishCurrentVenueLevel] = static _ => new FinishCurrentVenueLevelTutorialStepComponent(),
        [TutorialStepType.OverrideGlobalStoreTiles] = static _ => new OverrideGlobalStoreTilesTutorialStepComponent(),
        [TutorialStepType.AutoCollectLootFromCustomers] = static _ => new AutoCollectLootFromCustomersTutorialStepComponent(),
        [TutorialStepType.WaitForAssetSet] = static _ => new WaitForAssetSetTutorialStepComponent(),
        [TutorialStepType.InvokeGameEvent] = static _ => new GameEventTutorialStepComponent(),
        [TutorialStepType.PushScene] = static _ => new PushSceneTutorialStepComponent(),
        [TutorialStepType.WaitForGameEvent] = static _ => new WaitForGameEventTutorialStepComponent(),
        [TutorialStepType.ChangeScene] = static _ => new ChangeSceneTutorialStepComponent(),
        [TutorialStepType.PreventTutorialIfAssetSetIsntDownloaded] = static _ => new PreventTutorialIfAssetSetIsntDownloadedTutorialStepComponent(),
        [TutorialStepType.WaitForDelay] = static _ => new WaitForDelayTutorialStepComponent(),
        [TutorialStepType.WaitForNewItemModalShouldAppear] = static _ => new WaitForNewItemModalShouldAppearTutorialStepComponent(),
        [TutorialStepType.PauseEntityAtTimeRemaining] = static _ => new PauseEntityAtTimeRemainingTutorialStepComponent(),
        [TutorialStepType.EventStatusLogicBranch] = static _ => new EventStatusLogicBranchTutorialStepComponent(),
        [TutorialStepType.AbortTutorial] = static _ => new AbortTutorialTutorialStepComponent(),
        [TutorialStepType.WaitForSupply] = static stepParams => new WaitForSupplyTutorialStepComponent
        {
            requiredSupplyId = WaitForSupplyTutorialStepComponent.ParseSupplyId(stepParams),
        },
    };

    /// <summary>Returns null for an unknown step type.</summary>
    public static TutorialStepComponent? Make(TutorialStepConfig config)
    {
        // The factory receives the parameters as an argument because the component's own
        // stepParams is still unset while it runs. A type without an entry yields null from the
        // lookup, which skips both the call and the assignments below, so the caller has to check
        // the result.
        var component = s_Makers.GetValueOrDefault(config.stepType)?.Invoke(config.stepParams);
        if (component is not null)
            (component.stepParams, component.jsonStepParams) = (config.stepParams, config.JSONStepParams);
        return component;
    }

    /// <summary>
    /// The index is the position in componentTypes, the same number that HasComponent and
    /// GetComponent are called with, so it must not be stored beyond the running build, where the
    /// order may differ. The search compares exact types, so a class derived from a listed
    /// component is not found and gives -1. It walks the array on each call, but
    /// TutorialStepSystem{TStep} keeps the result in a static field, once for each step type.
    /// </summary>
    public static int IndexOf(Type component) => Array.IndexOf(TutorialComponentsLookup.componentTypes, component);
}

using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>
/// Sample tutorials for the server's trials "tutorials" and "report", with the kinds of steps that no real tutorial
/// uses.
/// </remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeTrials() => [TrialShift(), TrialReport(), TrialTown(), TrialStore()];

    private static Lesson TrialShift() => new Lesson("kTrialShift")
        .Free()
        .Do(TutorialStepType.Blank)
        .Do(TutorialStepType.CreateVenuePartyList, json:
            """
            {"parties": {
              "first": {
                "id": 1, "happiness": 100, "happinessDecayInMilliseconds": 30000, "queueDelayInMilliseconds": 500,
                "loot": [], "members": [{"characterId": 1, "tipPercent": 10, "maxHeartsDropped": 3}],
                "orders": [{"orderDelayInMilliseconds": 1500, "processingTimeInMilliseconds": 1000, "supplies": [101]}]
              },
              "second": {
                "id": 2, "happiness": 100, "happinessDecayInMilliseconds": 30000, "queueDelayInMilliseconds": 500,
                "loot": [], "members": [{"characterId": 1, "tipPercent": 10, "maxHeartsDropped": 3}],
                "orders": [{"orderDelayInMilliseconds": 1500, "processingTimeInMilliseconds": 1000, "supplies": [101]}]
              }
            }}
            """)
        .Set(
            [
                Lesson.PatientGuests, "DefaultCustomerState:string=ThinkingAboutRequest", "CustomerOrderTime:float=0.5",
                "MaxActiveCustomerCount:int=2", "QueueSpawnDelayInMilliseconds:int=300", "QuilloCookTime:float=1",
                "TicketQueueMovementSpeed:float=2", "CustomerStationForBonusItem:string=table_3",
                "IgnoreLevelEndConditions:bool=true", "DisableHappinessIncrease:bool=true", "ShutUpQuillo:bool=true",
                "ForceFastServiceBonus:bool=true", "AllowToasterType:string=dailyGoal",
                "AllowToasterAutoDismiss:bool=false",
            ])
        .Do(TutorialStepType.AssignPartiesToTables, ["assign1=1,table_1", "assign2=2,table_2"])
        .Do(TutorialStepType.OverrideTimer, ["timers=v1_griddle_station_timer", "time=0.2"])
        .Do(TutorialStepType.SetStationTimerTime, ["stationTimerId=v1_griddle_station_timer", "stationTimerTime=0.3"])
        .Await(TutorialActionType.CustomerSpawned)
        .Do(TutorialStepType.AdvanceCustomerQueue)
        .Await(TutorialActionType.CustomerRequestsOrder)
        .Do(TutorialStepType.TakeOrdersFromCustomers, ["parties=1"])
        .Do(TutorialStepType.PauseEntityAtTimeRemaining, ["entities=table_2", "pauseAtTimeRemaining=1"])
        .Do(TutorialStepType.SetPauseStateToEntity, ["entities=table_2"])
        .Do(TutorialStepType.SetPauseStateToEntity, ["entities=table_2", "isPaused=false"])
        .Do(TutorialStepType.SetPauseState, ["gameContextPause=true"])
        .Do(TutorialStepType.WaitForDelay, ["delay=0.3"])
        .Do(TutorialStepType.SetPauseState, ["gameContextPause=false"])
        .Do(TutorialStepType.WaitForTime, ["waitTime=0.3"])
        .Do(TutorialStepType.AddFrenzyPoints, ["frenzyPointsToAdd=5"])
        .Set(["DisableFrenzyBoost:bool=true", "ForceFastServiceBonus:bool=false", "DisableFastServiceBonus:bool=true"])
        .Do(TutorialStepType.SetComponentEnabledStatus, ["gameObjectName=v1_coffee", "enabled=true"])
        .Do(TutorialStepType.OverrideLevelFinishStats, ["hearts_per_customer1=1,20"])
        .Do(TutorialStepType.PlaceArrowAtElementAndWaitForElementTap, ["entity=v1_coffee", "entities=v1_coffee"])
        .Do(TutorialStepType.PlaceHighlightAtElementAndWaitForElementTap, ["entity=table_1", "entities=table_1"])
        .Free()
        .Await(TutorialActionType.SuccessfullyDeliveredOrder)
        .Do(TutorialStepType.WaitForTime, ["waitTime=3"])
        .Do(TutorialStepType.AutoCollectLootFromCustomers)
        .Finish();

    /// <summary>Runs between the end of a shift and its stars.</summary>
    private static Lesson TrialReport() => new Lesson("kTrialReport")
        .Do(TutorialStepType.DoesControlVenueLoadFlow)
        .Set(["BlockLevelOutroInput:bool=true", "SkipVenueStoreFromOutro:bool=true"])
        .Do(TutorialStepType.WaitForTime, ["waitTime=1"])
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=LevelOutroProgressPhaseStep"])
        .Do(TutorialStepType.FinishCurrentVenueLevel)
        .Finish();

    private static Lesson TrialTown() => Tell(
            new Lesson("kTrialTown").Free(),
            "ForceDismissGenericMessagePopUp", "ShowCurrencyHUDSplashGems", "SMAutoScrollStarted", "ShowSecretMenuInfoModal",
            "ShowSecretMenuPurchaseModal", "VVEDisableMainBuilding", "VVEEnableMainBuilding")
        .Do(TutorialStepType.ClaimItem,
            ["items=coins", "deferAwardOnHUD=true", "collectToHUDFlow=true", "collectToHUDOriginObjName=Quests"])
        .Do(TutorialStepType.PreventTutorialIfAssetSetIsntDownloaded, [$"assetSetName={AssetRequirementNames.kQuestsUI}"])
        .Do(TutorialStepType.WaitForAssetSet, [$"assetSetNames={AssetRequirementNames.kQuestsUI}"])
        .Do(TutorialStepType.UnlockFeature, [$"unlockType={FeatureUnlockType.VenueStore}"])
        .Do(TutorialStepType.SetPostLevelContext, ["autoDirectToQuestLog=false"])
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=ClearDeferredCurrencies", "deferredCurrencyTypes=1,2"])
        .Set(
            [
                "MapTapHoldAllowed:bool=false", "ShowMapObjectSelectCloseButton:bool=false",
                "ShowMapObjectSelectToolTip:bool=false", "ProgressModalStartTabOverride:string=Quests",
                "InboxMessageDeeplinkID:string=7", "SetInviteFriendSlotToPrioritySlotGroup:bool=true",
            ])
        .Do(TutorialStepType.MoveMapCamera, ["panPosition=0,0,0", "panTime=0.3", "panScale=1.2", "waitUntilFinished=false"])
        .Do(TutorialStepType.WaitForDelay, ["delay=0.5", "disableTutorialAbort=true"])
        .Do(TutorialStepType.PlaceArrowAtElementAndWaitForAnyTap,
            ["entity=Quest", "partialNameAllowed=true", "tracksEntity=true", "removeExistingArrows=true"])
        .Do(TutorialStepType.PlaceHighlightAndArrowAtElementAndWaitForAnyTap, ["entity=Quests"])
        .Free()
        .Do(TutorialStepType.QuestStatusLogicBranch,
            ["questRefId=1101", "questStatusType=NotStarted", "onTrue=start", "onFalse=event"])
        .Here("start").Do(TutorialStepType.StartQuest, ["questRefId=1101"])
        .Here("event").Do(TutorialStepType.EventStatusLogicBranch,
            ["templateType=nip", "eventTimeTenses=Present,Future", "onTrue=end", "onFalse=link"])
        .Here("link").Do(TutorialStepType.FollowDeeplink, ["url=marrowick://settings"])
        .GoTo("end")
        .Finish()
        .Here("end").Do(TutorialStepType.AbortTutorial);

    private static Lesson TrialStore() => new Lesson("kTrialStore")
        .Do(TutorialStepType.OverrideGlobalStoreTiles, json: """{"name": "discovery", "packages": []}""")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Set(
            [
                "DisableVenueStoreRecommendedCellRefresh:bool=true", "RestrictVenueUpgradeLevelAllowed:int=1",
                "ForceSilentPreventPurchase:bool=true", "DisablePurchasePrompt:bool=true",
                "DecrementDeferredCurrencyWhenBuyingEnergy:bool=true", "PauseGlobalStoreTimer:bool=true",
                "GlobalStoreTimerExpiration:long=60000",
            ])
        .Do(TutorialStepType.AutoScrollScrollRectToElement,
            ["scrollViewName=List", "elementName=supply_101_store_button", "useNormalized=true"])
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Free()
        .Do(TutorialStepType.ChangeScene, [$"bundle={ScenePaths.kMap.bundle}", $"scene={ScenePaths.kMap.name}"])
        .Finish();

    /// <summary>Sends events to other parts of the game.</summary>
    private static Lesson Tell(Lesson lesson, params string[] events)
    {
        foreach (var name in events)
            lesson.Do(TutorialStepType.InvokeGameEvent, [$"eventType={name}"]);
        return lesson;
    }
}

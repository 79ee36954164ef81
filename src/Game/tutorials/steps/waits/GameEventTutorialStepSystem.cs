/*
 * Translates the "eventType" text of a step into a posted event. HandleGameEvent is static and
 * takes only the parameters, so it can be used without a step entity. The step finishes right
 * after the call, even if the type is unknown and nothing was posted.
 */
namespace Marrowick.Game;

/// <summary>Raises a game event.</summary>
public sealed class GameEventTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<GameEventTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, GameEventTutorialStepComponent step)
    {
        HandleGameEvent(step.stepParams);
        Finish(entity, step);
    }

    public static void HandleGameEvent(Dictionary<string, string>? stepParams)
    {
        switch (StepParams.Text(stepParams, "eventType"))
        {
            // Posts two events, the modal first and then the auto scroll event with false. The
            // type "SMAutoScrollStarted" posts that second event with true.
            case "ShowSecretMenuInfoModal":
                ShowSecretMenuInfoModalEvent.Post();
                SMAutoScrollStartedEvent.Post(false);
                break;
            case "ShowSecretMenuPurchaseModal":
                ShowSecretMenuPurchaseModalEvent.Post();
                break;
            case "SMAutoScrollStarted":
                SMAutoScrollStartedEvent.Post(true);
                break;
            case "ForceDismissGenericMessagePopUp":
                ForceDismissGenericMessagePopUpEvent.Post();
                break;
            case "LevelOutroProgressPhaseStep":
                LevelOutroProgressPhaseStepEvent.Post();
                break;
            case "ShowCurrencyHUDSplashGems":
                ShowCurrencyHUDSplashGemsEvent.Post();
                break;
            case "VVETutorialCompleted":
                TutorialCompletedEvent.Post(TutorialUtils.TutorialName_OdalieVaultEvent);
                break;
            case "GGWTutorialCompleted":
                TutorialCompletedEvent.Post(TutorialUtils.TutorialName_GGWEvent);
                break;
            // The event carries a disable flag, so enabling the building posts false and disabling
            // it posts true.
            case "VVEEnableMainBuilding":
                VVETutorialForceDisableEventBuildingEvent.Post(false);
                break;
            case "VVEDisableMainBuilding":
                VVETutorialForceDisableEventBuildingEvent.Post(true);
                break;
            // Without "renameName" the condition fails and no other case matches, so nothing is
            // posted.
            case "VVEMilestoneUnlockRename" when StepParams.Text(stepParams, "renameName") is { } name:
                VVEMilestoneUnlockTutorialRenameEvent.Post(name);
                break;
            case "ClearDeferredCurrencies":
                ClearDeferredCurrencies(StepParams.Text(stepParams, "deferredCurrencyTypes"));
                break;
        }
    }

    /// <summary>Makes currency counters show amounts that were held back.</summary>
    private static void ClearDeferredCurrencies(string? types)
    {
        // No list means that all currencies are released, the same result as a list containing
        // kAll.
        if (types is null)
        {
            HudDeferredCurrency.Clear();
            return;
        }
        foreach (var text in types.Split(','))
        {
            // Entries are numeric ids. Text that is not an integer counts as id 0 instead of being
            // skipped, so "3,x" gives the ids 3 and 0.
            var type = (StaticConfig.CurrencyType)(int.TryParse(text, out var id) ? id : 0);
            if (type == StaticConfig.CurrencyType.kAll)
            {
                // Clearing covers the rest of the list, so the remaining entries need no look.
                HudDeferredCurrency.Clear();
                return;
            }
            HudDeferredCurrency.Remove(type);
        }
    }
}

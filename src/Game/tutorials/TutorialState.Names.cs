/*
 * Holds the keys of the tutorial variables and registers each with its type and default.
 * AddVariables runs when the Variables getter finds no dictionary in the game state; the getter
 * stores an empty one first, because AddStateVariable goes through the same getter and would
 * otherwise recurse without end. The getters and setters cast to the registered type, so callers
 * must use exactly the type given here. A new variable needs both a constant and a registration,
 * and two equal keys would make Dictionary.Add throw.
 */
namespace Marrowick.Game;

public static partial class TutorialState
{
    /// <summary>
    /// The key lacks the final "ed" of the constant's name, so a lookup by the literal
    /// "MapCameraLocked" finds nothing.
    /// </summary>
    public const string MapCameraLocked = "MapCameraLock";
    public const string MapTapHoldAllowed = "MapTapHoldAllowed";
    public const string BlockLevelOutroInput = "BlockLevelOutroInput";
    public const string HappinessDecayPercent = "HappinessDecayPercent";
    public const string MaxActiveCustomerCount = "MaxActiveCustomerCount";
    public const string QueueSpawnDelayInMilliseconds = "QueueSpawnDelayInMilliseconds";
    public const string DefaultCustomerState = "DefaultCustomerState";
    public const string QuilloCookTime = "QuilloCookTime";
    public const string IgnoreLevelEndConditions = "IgnoreLevelEndConditions";
    public const string CustomerOrderTime = "CustomerOrderTime";
    public const string ExtraCustomerCount = "ExtraCustomerCount";
    public const string DisableFrenzyBoost = "DisableFrenzyBoost";
    public const string DisableHappinessIncrease = "DisableHappinessIncrease";
    public const string ShutUpQuillo = "ShutUpQuillo";
    public const string TableSpawnName = "TableSpawnName";
    public const string ShowMapObjectSelectCloseButton = "ShowMapObjectSelectCloseButton";
    public const string ShowMapObjectSelectToolTip = "ShowMapObjectSelectToolTip";
    public const string DisableFastServiceBonus = "DisableFastServiceBonus";
    public const string ForceFastServiceBonus = "ForceFastServiceBonus";
    public const string SkipVenueStoreFromOutro = "SkipVenueStoreFromOutro";
    public const string TicketQueueMovementSpeed = "TicketQueueMovementSpeed";
    public const string DisableVenueStoreRecommendedCellRefresh = "DisableVenueStoreRecommendedCellRefresh";
    public const string RestrictVenueUpgradeLevelAllowed = "RestrictVenueUpgradeLevelAllowed";
    public const string PauseGlobalStoreTimer = "PauseGlobalStoreTimer";
    public const string GlobalStoreTimerExpiration = "GlobalStoreTimerExpiration";
    public const string ForceSilentPreventPurchase = "ForceSilentPreventPurchase";
    public const string PauseIntroForNewItemModal = "PauseIntroForNewItemModal";
    public const string AllowBackButton = "AllowBackButton";
    public const string InboxMessageDeeplinkID = "InboxMessageDeeplinkID";
    public const string AllowToasterType = "AllowToasterType";
    public const string AllowToasterAutoDismiss = "AllowToasterAutoDismiss";
    public const string DisablePurchasePrompt = "DisablePurchasePrompt";
    public const string StationTimerOverrides = "StationTimerOverrides";
    public const string AssignPartiesToTables = "AssignPartiesToTables";
    public const string OverrideCustomerHeartsFinishStats = "OverrideCustomerHeartsFinishStats";
    public const string CustomerStationForBonusItem = "CustomerStationForBonusItem";
    public const string DecrementDeferredCurrencyWhenBuyingEnergy = "DecrementDeferredCurrencyWhenBuyingEnergy";
    public const string ProgressModalStartTabOverride = "ProgressModalStartTabOverride";
    public const string SetInviteFriendSlotToPrioritySlotGroup = "SetInviteFriendSlotToPrioritySlotGroup";

    /// <summary>Defines the variables. For numbers, −1 keeps the configured value.</summary>
    private static void AddVariables()
    {
        // The type argument is inferred from the default, here bool. The suffix of a number
        // therefore decides its type: changing 1f to 1 would make callers that read a float throw
        // InvalidCastException.
        AddStateVariable(MapCameraLocked, false);
        AddStateVariable(MapTapHoldAllowed, true);
        AddStateVariable(BlockLevelOutroInput, false);
        // Starts at 1 rather than −1. As a float it counts as default within 0.0001 of its
        // default's size, so 1.00005 still passes and 1.001 does not.
        AddStateVariable(HappinessDecayPercent, 1f);
        // An int, compared exactly when checked for its default, unlike the floats.
        AddStateVariable(MaxActiveCustomerCount, -1);
        AddStateVariable(QueueSpawnDelayInMilliseconds, -1);
        AddStateVariable(DefaultCustomerState, "WaitingInLine");
        AddStateVariable(QuilloCookTime, -1f);
        AddStateVariable(IgnoreLevelEndConditions, false);
        AddStateVariable(CustomerOrderTime, -1f);
        // Its default is 0, not −1.
        AddStateVariable(ExtraCustomerCount, 0);
        AddStateVariable(DisableFrenzyBoost, false);
        AddStateVariable(DisableHappinessIncrease, false);
        AddStateVariable(ShutUpQuillo, false);
        AddStateVariable(TableSpawnName, "");
        AddStateVariable(ShowMapObjectSelectCloseButton, true);
        AddStateVariable(ShowMapObjectSelectToolTip, true);
        AddStateVariable(DisableFastServiceBonus, false);
        AddStateVariable(ForceFastServiceBonus, false);
        AddStateVariable(SkipVenueStoreFromOutro, false);
        AddStateVariable(TicketQueueMovementSpeed, -1f);
        AddStateVariable(DisableVenueStoreRecommendedCellRefresh, false);
        AddStateVariable(RestrictVenueUpgradeLevelAllowed, -1);
        AddStateVariable(PauseGlobalStoreTimer, false);
        // The suffix makes this a long, so reading it as an int throws although −1 would fit.
        AddStateVariable(GlobalStoreTimerExpiration, -1L);
        AddStateVariable(ForceSilentPreventPurchase, false);
        AddStateVariable(PauseIntroForNewItemModal, false);
        AddStateVariable(AllowBackButton, false);
        // A string, although it looks like a number; it must be read and set as a string.
        AddStateVariable(InboxMessageDeeplinkID, "7");
        AddStateVariable(AllowToasterType, "all");
        AddStateVariable(AllowToasterAutoDismiss, true);
        AddStateVariable(DisablePurchasePrompt, false);
        // Tables start empty. A reset clears the dictionary held at that moment and keeps the same
        // object, so code that still holds a reference sees it emptied. After
        // SetStateVariableValue, that is the dictionary the caller passed in.
        AddTable<string, float>(StationTimerOverrides);
        AddTable<int, string>(AssignPartiesToTables);
        AddTable<int, int>(OverrideCustomerHeartsFinishStats);
        AddStateVariable(CustomerStationForBonusItem, "invalid");
        AddStateVariable(DecrementDeferredCurrencyWhenBuyingEnergy, false);
        AddStateVariable(ProgressModalStartTabOverride, "");
        AddStateVariable(SetInviteFriendSlotToPrioritySlotGroup, false);
    }
}

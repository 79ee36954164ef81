/*
 * Tells the rest of the game which tutorial is running by comparing the configured name of the
 * manager's active tutorial with the constants here. The checks for a single tutorial share
 * IsActive, and the one for the cooking event also accepts a tutorial that still has a trigger.
 * All of them read TutorialManager.Instance, so the manager must exist before they are called.
 */
namespace Marrowick.Game;

/// <summary>Names of tutorials that other parts of the game refer to.</summary>
public static class TutorialUtils
{
    public const string TutorialName_FirstOrder = "kFirstOrder";
    public const string TutorialName_Energy = "kEnergy";
    public const string TutorialName_TownHall = "kTownHall";
    public const string TutorialName_PayToContinueVIP = "kPayToContinueVIP";
    public const string TutorialName_Collections = "kCollections";
    public const string TutorialName_CookingEvent = "kCookingEvent";
    public const string TutorialName_OdalieVaultEvent = "kOdalieVaultEvent";
    public const string TutorialName_GGWEvent = "kGGWEvent";
    /// <summary>
    /// A trigger, not a tutorial name: it has no "k" prefix, and its value spells "Unlock" with a
    /// capital, unlike the constant.
    /// </summary>
    public const string TutorialTrigger_OdalieVaultFirstMilestoneunlock = "OdalieVaultFirstMilestoneUnlock";
    public const string TutorialName_VovadazMode = "kVovadazMode";
    public const string TutorialName_InfiniteMode = "kInfiniteMode";
    public const string TutorialName_PassiveCurrencyOutro = "kPassiveCurrencyOutro";

    /// <summary>
    /// Reads the manager's mode instead of ActiveTutorial, so it does not depend on a name.
    /// </summary>
    public static bool IsTutorialActive() => TutorialManager.Instance.InTutorialMode;

    /// <summary>Returns whether the tutorial of the very first order is running.</summary>
    public static bool IsFUETutorialActive() => IsActive(TutorialName_FirstOrder);

    public static bool IsEnergyTutorialActive() => IsActive(TutorialName_Energy);

    public static bool IsTownHallTutorialActive() => IsActive(TutorialName_TownHall);

    public static bool IsCollectionsTutorialActive() => IsActive(TutorialName_Collections);

    public static bool IsCookingEventTutorialActive() => IsActive(TutorialName_CookingEvent);

    /// <summary>Returns whether the next shift in the van is the first one, with or before its tutorial.</summary>
    public static bool IsCookingEventTutorialAhead() => IsCookingEventTutorialActive()
        || TutorialManager.Instance.GetTutorialTrigger(TutorialName_CookingEvent) != TutorialTrigger.Empty;

    public static bool IsOdalieVaultEventTutorialActive() => IsActive(TutorialName_OdalieVaultEvent);

    public static bool IsVovadazModeTutorialActive() => IsActive(TutorialName_VovadazMode);

    /// <summary>
    /// Without an active tutorial the left side is null, which never equals a constant, so the
    /// result is false. The comparison is case-sensitive.
    /// </summary>
    private static bool IsActive(string name) =>
        TutorialManager.Instance.ActiveTutorial?.Data.tutorialConfig.tutorialName == name;
}

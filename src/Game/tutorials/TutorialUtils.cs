namespace Marrowick.Game;

/// <summary>The tutorials that other parts of the game know by name. None of them runs yet.</summary>
[Unbuilt("tutorials")]
public static class TutorialUtils
{
    public const string TutorialName_PassiveCurrencyOutro = "kPassiveCurrencyOutro";

    public static bool IsTutorialActive() => TutorialManager.Instance.InTutorialMode;

    /// <summary>The one about the very first order.</summary>
    public static bool IsFUETutorialActive() => false;

    public static bool IsEnergyTutorialActive() => false;

    public static bool IsCookingEventTutorialActive() => false;

    public static bool IsVovadazModeTutorialActive() => false;
}

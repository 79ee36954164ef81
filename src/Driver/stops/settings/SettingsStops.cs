/*
 * Opens the windows that hang off the settings. ToHarbour, though declared last, comes first in
 * use: it opens the settings on their communityTab, and the stops with From = SettingsMenu.Harbour
 * tap a button there. LegalMenu, Help and GDPRAgeGateMenu are in turn starting points for further
 * pages. ToAgeGate stands apart and pushes its scene directly from the town.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops that the settings lead to.</summary>
internal static class SettingsStops
{
    [Stop("howToPlay", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToInstructions(GameRun run)
    {
        run.Tap("HowToPlay");
        run.Await("howToPlay/Got it!");
    }

    [Stop("DeleteAccountModal", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToDeletion(GameRun run) => run.Tap("DeleteAccount");

    [Stop("CreditsMenu", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToCredits(GameRun run)
    {
        run.Tap("Credits");
        run.AwaitScene("CreditsMenu");
        run.Wait(5);
    }

    [Stop("Help", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToHelp(GameRun run) => run.Tap("SettingsMenu/Help");

    [Stop("Reader.Help", From = "Help", Back = "Help")]
    public static void ToAnswer(GameRun run) => run.Tap("Help/energy");

    [Stop("LegalMenu", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToLegal(GameRun run) => run.Tap("Legal");

    [Stop("LegalMenu.About", From = "LegalMenu", Back = "SettingsMenu")]
    public static void ToAbout(GameRun run)
    {
        run.Tap("LegalMenu/About");
        // The stop is named as a state of LegalMenu and not as a scene of its own, so Settle takes
        // the place of AwaitScene.
        run.Settle();
    }

    [Stop("Reader.Licences", From = "LegalMenu")]
    public static void ToLicences(GameRun run) => run.Tap("Licences");

    /// <summary>
    /// The settings and the legal menu both have a Privacy button, and the menu's name in the path
    /// tells them apart: this one opens a page in the reader, the one in ToPrivacy the age gate
    /// menu.
    /// </summary>
    [Stop("Reader.Privacy", From = "LegalMenu")]
    public static void ToPrivacyNotice(GameRun run) => run.Tap("LegalMenu/Privacy");

    [Stop("GDPRAgeGateMenu", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToPrivacy(GameRun run) => run.Tap("SettingsMenu/Privacy");

    [Stop("ConsentForm", From = "GDPRAgeGateMenu")]
    public static void ToConsent(GameRun run) => run.Tap("Marketing/Change");

    /// <summary>Players see it only in a trial.</summary>
    [Stop("AgeGateForm", From = "Map")]
    public static void ToAgeGate(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kAgeGateForm);

    [Stop("SettingsMenu.Harbour", From = "Map")]
    public static void ToHarbour(GameRun run)
    {
        run.Tap("icon-gear");
        // The tab belongs to the menu, so the menu has to be open before the second tap.
        run.AwaitScene("SettingsMenu");
        run.Tap("communityTab");
    }
}

namespace Marrowick.Driver;

/// <summary>What the settings lead to.</summary>
internal static class SettingsStops
{
    [Stop("howToPlay", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToInstructions(GameRun run)
    {
        run.Tap("HowToPlay");
        run.Await("howToPlay/Got it!");
    }

    [Stop("DeleteAccountModal", From = "SettingsMenu")]
    public static void ToDeletion(GameRun run) => run.Tap("DeleteAccount");

    [Stop("CreditsMenu", From = "SettingsMenu.Harbour", Back = "SettingsMenu")]
    public static void ToCredits(GameRun run)
    {
        run.Tap("Credits");
        run.AwaitScene("CreditsMenu");
        run.Wait(9);
    }

    [Stop("SettingsMenu.Harbour", From = "Map")]
    public static void ToHarbour(GameRun run)
    {
        run.Tap("icon-gear");
        run.AwaitScene("SettingsMenu");
        run.Tap("communityTab");
    }
}

/*
 * Leads to the screens for name, e-mail address, device link and sign-in, mostly by tapping
 * through the settings menu. A method takes over where the stop in its From has ended, so the
 * longer ways, such as the one to the code for another device, are split into short steps that
 * need the earlier ones. FromSettings holds the way from the map that several of them share. The
 * question for an address and the save conflict are opened by calls into the game instead, and the
 * reminder to sign in borrows its way from QuestStops.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for the player's name, e-mail address and other devices.</summary>
internal static class AccountStops
{
    [Stop("SelectUsername", From = "Map", Trial = "friends=none", Back = "SettingsMenu")]
    public static void ToUsername(GameRun run) => FromSettings(run, "Username");

    [Stop("LinkDevice", From = "Map", Trial = "friends=none", Back = "SettingsMenu")]
    public static void ToLink(GameRun run) => FromSettings(run, "OtherDevice");

    [Stop("LinkDevice.Which", From = "LinkDevice", Back = "SettingsMenu")]
    public static void ToChoice(GameRun run) => run.Tap("UseCode");

    [Stop("LinkDevice.Code", From = "LinkDevice.Which", Back = "SettingsMenu")]
    public static void ToCode(GameRun run)
    {
        // The code is a state of LinkDevice and not a scene of its own, so there is no new scene
        // name to await. Settling and a short wait take its place.
        run.Tap("Which/Old");
        run.Settle();
        run.Wait(0.2);
    }

    [Stop("LinkDevice.Enter", From = "LinkDevice.Which", Back = "SettingsMenu")]
    public static void ToField(GameRun run) => run.Tap("Which/New");

    [Stop("LinkDevice.Email", From = "LinkDevice", Back = "SettingsMenu")]
    public static void ToRecovery(GameRun run) => run.Tap("UseEmail");

    [Stop("LinkDevice.EmailCode", From = "LinkDevice.Email", Back = "SettingsMenu")]
    public static void ToRecoveryCode(GameRun run)
    {
        run.Tap("Email/Field");
        run.Do("type nobody@example.org");
        run.Tap("SendLetter");
        // Without this, the method would end on the form for the address, before the field for the
        // code has come.
        run.Await("EmailCode");
    }

    [Stop("ConnectEmail", From = "Map", Back = "SettingsMenu")]
    public static void ToEmail(GameRun run) => FromSettings(run, "Email");

    [Stop("ConnectEmail.Code", From = "ConnectEmail", Back = "SettingsMenu", ChangesPlayer = true)]
    public static void ToEmailCode(GameRun run)
    {
        run.Tap("EmailEntry/Field");
        run.Do("type odette@example.org");
        run.Tap("Agreement");
        run.Tap("EmailEntry/Send");
        run.Await("EnterVerificationCode");
    }

    /// <summary>
    /// Shows the form for an address that still waits for its code. It has to begin at
    /// ConnectEmail.Code, because only there has an address been sent.
    /// </summary>
    [Stop("ConnectEmail.Pending", From = "ConnectEmail.Code", Back = "SettingsMenu", ChangesPlayer = true)]
    public static void ToPendingEmail(GameRun run)
    {
        run.Press(Engine.Key.Escape);
        run.AwaitScene("SettingsMenu");
        // FromSettings would not do here: it begins with the gear on the map, but Escape has led
        // back to the settings menu.
        run.Tap("SettingsMenu/Email");
        run.AwaitScene("ConnectEmail");
    }

    [Stop("SettingsMenu.Offers", From = "Map")]
    public static void ToOffers(GameRun run)
    {
        run.Tap("icon-gear");
        run.AwaitScene("SettingsMenu");
        run.Tap("redeemOffersTab");
    }

    [Stop("Reader.Recipe", From = "SettingsMenu.Offers", Back = "SettingsMenu")]
    public static void ToRecipe(GameRun run) => run.Tap("Look");

    [Stop("AmazonMomentsMenu", From = "SettingsMenu.Offers", Back = "SettingsMenu", Trial = "giftCards")]
    public static void ToGiftCards(GameRun run) => run.Tap("GiftCards");

    [Stop("SignIn", From = "Map", Back = "SettingsMenu", Trial = "outside")]
    public static void ToAccounts(GameRun run)
    {
        // Repeats the start of FromSettings, because the community tab must be opened before its
        // button can be tapped.
        run.Tap("icon-gear");
        run.AwaitScene("SettingsMenu");
        run.Tap("communityTab");
        run.Tap("SettingsMenu/SignIn");
    }

    [Stop("HarbourPass", From = "SignIn", Back = "SignIn")]
    public static void ToPasses(GameRun run) => run.Tap("Connect1");

    [Stop("SignIn.Connected", From = "HarbourPass", Back = "SettingsMenu", ChangesPlayer = true)]
    public static void ToAccount(GameRun run)
    {
        run.Tap("HarbourPass/Odette");
        // The button to disconnect shows that the connection is made, so it is awaited instead of
        // a scene.
        run.Await("Disconnect1");
        run.Wait(1);
    }

    [Stop("ProgressModal.SignIn", From = "Map", Player = "diner", Trial = "outside")]
    public static void ToReminder(GameRun run) => QuestStops.ToEvents(run);

    [Stop("ContactabilityEmailModal", From = "Map", Player = "first")]
    public static void ToQuestion(GameRun run) => ConnectEmailController.Instance.ShowContactabilityEmailModal();

    /// <summary>In the real game, this takes a second device.</summary>
    [Stop("SavefileConflict", From = "Map", Back = "Map")]
    public static void ToConflict(GameRun run)
    {
        // The same player stands on both sides, so the choice can be shown without a second save.
        var player = PlayerDataController.Instance.Player!;
        SaveFileConflict.Show(player, player, syncId: "");
    }

    /// <summary>
    /// Has to start on the map. The menu is awaited before the second tap, because the path of the
    /// button begins with the menu's name: "Email" becomes "SettingsMenu/Email". What the button
    /// opens is not awaited here.
    /// </summary>
    private static void FromSettings(GameRun run, string button)
    {
        run.Tap("icon-gear");
        run.AwaitScene("SettingsMenu");
        run.Tap($"SettingsMenu/{button}");
    }
}

/*
 * Moves a town between games that share one server, by a code, by an e-mailed letter or by a pass,
 * and checks which town each game has afterwards. Run is the first game, and PlayElsewhere runs
 * another one in a callback. During the callback the static Player shows the other game's state,
 * so ids and codes of the first game are read beforehand and passed in. The helpers act on the
 * game they are given and expect it to show the scene that their first tap needs.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class AccountTests : SharedServerTest
{
    [Fact]
    public void A_town_goes_to_another_device_by_a_code()
    {
        Options = Options with { Player = "1-1-3" };
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("Username");
        Run.AwaitScene("SelectUsername");
        Run.Do("type Harbourcook");
        Run.Tap("Choose");
        Run.AwaitScene("SettingsMenu");
        var (town, code) = (Player.Player!.Id, ShowCode(Run));
        PlayElsewhere(run => TakeTown(run, town, code));

        // Another player uses this game now.
        Run.Press(Key.Escape);
        Run.AwaitScene("SettingsMenu");
        Run.Tap("OtherDevice");
        Run.Tap("UseCode");
        // The other game has taken over the town, which ended this game's session. Asking for a
        // new code is the request that fails and brings up the connection error.
        Run.Tap("Which/Old");
        Run.Tap("ConnectionErrorDialog/Restart");
        Assert.Contains("the session is over", Assert.Single(TakeErrors()));
        Run.Tap("Play");
        Run.AwaitScene("Map");
        // The restart opens a new session for the same town: handing it on does not take it from
        // this game.
        Assert.Equal(town, Player.Player!.Id);
    }

    [Fact]
    public void An_address_is_confirmed_by_its_letter_and_brings_the_town_back()
    {
        const string address = "odette@example.org";
        // Filled from now on for the check at the end. The queue is a concurrent one, as lines may
        // be written by several threads.
        var log = new ConcurrentQueue<string>();
        Log.Book.Written += (_, text) => log.Enqueue(text);
        Run.StartInTown();
        Run.ReachLevel(3);
        var town = Player.Player!.Id;
        Run.Tap("icon-gear");
        Run.Tap("SettingsMenu/Email");
        Run.Tap("EmailEntry/Field");
        Run.Do($"type {address}");
        Run.Tap("Agreement");
        Run.Tap("EmailEntry/Send");
        Run.Await("EnterVerificationCode");
        var code = ReadCode("[0-9]{6}");

        // The code has to work in a new session, so the address that waits for it must outlive the
        // restart.
        Run.Restart();
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("SettingsMenu/Email");
        Run.Tap("EnterCode");
        Run.Tap("EnterVerificationCode/Field");
        Run.Do($"type {code}");
        Run.Tap("Confirm");
        Run.Await("EmailAdded");
        Run.Wait(0.5);
        Run.Tap(new Vector2(60, 60));
        Run.AwaitScene("SettingsMenu");
        Assert.Equal(address, Run.Text("SettingsMenu/Address"));
        Run.Restart();
        Run.StartInTown();
        Run.Tap("Mailbox");
        Run.AwaitScene("InboxModal");
        Assert.Contains("For your address", Run.Texts());

        PlayElsewhere(run => GetTownBack(run, address, town));
        Assert.DoesNotContain(log, line => line.Contains("example.org") || line.Contains(code));
    }

    [Fact]
    public void A_town_comes_along_with_a_pass()
    {
        Options = Options with { Player = "1-1-3", Trial = "outside" };
        Run.StartInTown();
        var town = Player.Player!.Id;
        ShowPass(Run);
        Run.Await("Disconnect1");
        Run.Tap("Connect2");
        Run.Tap("HarbourPass/Milo");
        Run.Await("Disconnect2");
        // Both passes are connected by now, so the other game can reach this town by Odette's as
        // well as by Milo's.
        PlayElsewhere(run => SignIn(run, town));

        Run.Restart();
        Run.StartInTown();
        OpenAccounts(Run);
        Run.Await("Disconnect1");
        // Only the second pass is given up; its button must then offer to connect again.
        Run.Tap("Disconnect2");
        Run.Tap("GenericConfirmation/Yes");
        Run.Await("Connect2");
    }

    [Fact]
    public void A_pass_of_the_town_that_was_here_before_is_asked_about_at_the_next_start()
    {
        PlayWithPassElsewhere((run, town, code) =>
        {
            run.Restart();
            run.Start();
            run.Tap("Link/LinkDevice");
            EnterCode(run, code);
            run.Tap("Switch");
            run.Tap("Go");
            run.Await("Play");

            run.Restart();
            run.Open();
            // The pass still belongs to the town that this game had before the code, and the start
            // finds that it does not fit the present one.
            run.AwaitScene("SavefileConflict");
            run.Tap("Keep");
            run.AwaitScene("Main");
            run.Tap("Play");
            run.AwaitScene("Map");
            // Keep decides for the town that came by the code, and the pass of the former town is
            // signed out.
            Assert.Equal((town, false), (Player.Player!.Id, FacebookManager.IsLoggedIn));
        });
    }

    [Fact]
    public void Who_gets_his_town_back_by_letter_is_signed_out_and_its_own_pass_still_leads_there()
    {
        PlayWithPassElsewhere((run, town, code) =>
        {
            run.Press(Key.Escape);
            run.AwaitScene("SettingsMenu");
            run.Tap("settingsTab");
            run.Tap("OtherDevice");
            run.Tap("UseEmail");
            run.Tap("Email/Field");
            run.Do("type cook@example.org");
            run.Tap("SendLetter");
            run.Tap("EmailCode/Field");
            // This is the transfer code from the first game, not one from a letter. The field
            // takes either, and both have 8 characters.
            run.Do($"type {code}");
            run.Tap("EmailCode/Link");
            run.Tap("Switch");
            run.Await("Go");
            Assert.Equal((town, false), (Player.Player!.Id, FacebookManager.IsLoggedIn));
        });
        // A third game, with a town of its own, signs in with the pass of the first game. The
        // conflict shows that the pass still leads to another town.
        PlayElsewhere(static run =>
        {
            run.StartInTown();
            ShowPass(run, "Milo");
            run.AwaitScene("SavefileConflict");
        });
    }

    /// <summary>
    /// Runs another game with this game's town and a code that transfers it there. Both are signed in.
    /// </summary>
    private void PlayWithPassElsewhere(Action<GameRun, string, string> play)
    {
        Options = Options with { Player = "1-1-3", Trial = "outside" };
        Run.StartInTown();
        // This game takes Milo's pass and the other one Odette's, the default, so that the two
        // towns have different passes.
        ShowPass(Run, "Milo");
        Run.Await("Disconnect1");
        Run.Press(Key.Escape);
        Run.AwaitScene("SettingsMenu");
        Run.Tap("settingsTab");
        var (town, code) = (Player.Player!.Id, ShowCode(Run));
        PlayElsewhere(run =>
        {
            run.StartInTown();
            ShowPass(run);
            run.Await("Disconnect1");
            play(run, town, code);
        });
    }

    private void GetTownBack(GameRun run, string address, string town)
    {
        run.Start();
        AskForLetter("nobody@example.org");
        // Nobody has confirmed that address, so no letter was sent, and the only one is still that
        // of the confirmation. The window for the code opens all the same, as AskForLetter awaits
        // it.
        Assert.Single(Letters);
        run.Press(Key.Escape);
        run.AwaitScene("Main");

        AskForLetter(address);
        run.Tap("EmailCode/Field");
        // Read only after AskForLetter has returned, so that the last letter is the new one. Its
        // code has 8 letters or digits, while the confirmation had 6 digits.
        run.Do($"type {ReadCode("[A-Z2-9]{8}")}");
        run.Tap("EmailCode/Link");
        run.Tap("Go");
        run.Await("Play");
        run.Tap("Play");
        run.AwaitScene("Map");
        Assert.Equal(town, Player.Player!.Id);
        run.Tap("icon-gear");
        Assert.Equal(address, run.Text("SettingsMenu/Address"));

        void AskForLetter(string receiver)
        {
            run.Tap("Link/LinkDevice");
            run.Tap("UseEmail");
            run.Tap("Email/Field");
            run.Do($"type {receiver}");
            run.Tap("SendLetter");
            run.Await("EmailCode");
        }
    }

    /// <summary>Reads the code from the last e-mail.</summary>
    private string ReadCode(string pattern)
    {
        // The first blank line ends the headers of the letter; the body after it is UTF-8 text in
        // Base64.
        var body = Encoding.UTF8.GetString(Convert.FromBase64String(Letters[^1].Split("\r\n\r\n")[1]));
        // The word boundaries keep the pattern from matching a part of something longer: [0-9]{6}
        // finds nothing in 1234567.
        return Regex.Match(body, $@"\b{pattern}\b").Value;
    }

    private static void SignIn(GameRun run, string town)
    {
        run.StartInTown();
        // The town this game began with. Neither the restart nor Keep may replace it; only Switch
        // does.
        var own = Player.Player!.Id;
        ShowPass(run);
        run.AwaitScene("SavefileConflict");

        // The game ends before the player has chosen.
        run.Restart();
        run.StartInTown();
        ShowPass(run);
        run.AwaitScene("SavefileConflict");
        run.Tap("Keep");
        run.AwaitScene("SignIn");
        // Keep has also left the pass unconnected, so it can be chosen once more.
        run.Await("Connect1");
        Assert.Equal(own, Player.Player!.Id);

        run.Tap("Connect1");
        run.Tap("HarbourPass/Odette");
        run.Tap("Switch");
        run.Await("Play");
        run.Tap("Play");
        run.AwaitScene("Map");
        Assert.Equal(town, Player.Player!.Id);
    }

    private static void OpenAccounts(GameRun run)
    {
        run.Tap("icon-gear");
        run.Tap("communityTab");
        run.Tap("SettingsMenu/SignIn");
    }

    private static void ShowPass(GameRun run, string owner = "Odette")
    {
        // What follows depends on the pass: if it leads to another town, SavefileConflict appears,
        // and otherwise the pass is connected. The caller awaits the one it expects.
        OpenAccounts(run);
        run.Tap("Connect1");
        run.Tap($"HarbourPass/{owner}");
    }

    /// <returns>Code that transfers the town to another device. The settings stay open.</returns>
    private static string ShowCode(GameRun run)
    {
        run.Tap("OtherDevice");
        run.Tap("UseCode");
        run.Tap("Which/Old");
        var view = run.Host.Scenes.FindAll<LinkDeviceView>().Single();
        // The view is there before its code, so the text is read only once it has its 8
        // characters.
        run.Until(() => view.SyncIdText.Text.Length == 8);
        return view.SyncIdText.Text;
    }

    private static void TakeTown(GameRun run, string town, string code)
    {
        // Enters the same code three times: the first attempt is cut off by a restart, the second
        // ends with Keep and the third with Switch. The first two must neither change the town nor
        // use up the code.
        run.StartInTown();
        var own = Player.Player!.Id;
        run.Restart();
        run.Start();
        run.Tap("Link/LinkDevice");
        EnterCode(run, code);
        run.AwaitScene("SavefileConflict");

        // The game ends before the player has chosen.
        run.Restart();
        run.Start();
        Assert.Equal(own, Player.Player!.Id);
        run.Tap("Link/LinkDevice");
        EnterCode(run, code);
        run.Tap("Keep");
        run.AwaitScene("Main");
        Assert.Equal(own, Player.Player!.Id);

        run.Tap("Link/LinkDevice");
        EnterCode(run, code);
        run.Tap("Switch");
        run.Tap("Go");
        run.Await("Play");
        run.Tap("Play");
        run.AwaitScene("Map");
        Assert.Equal((town, "Harbourcook"), (Player.Player!.Id, Player.Player.UserName));

        // The code is used up, and the game continues.
        run.Tap("icon-gear");
        run.Tap("OtherDevice");
        EnterCode(run, code);
        run.Tap("GenericMessage/OK");
        run.AwaitScene("LinkDevice");
        run.Press(Key.Escape);
        run.AwaitScene("SettingsMenu");
        Assert.NotEqual(code, ShowCode(run));
    }

    private static void EnterCode(GameRun run, string code)
    {
        run.Tap("UseCode");
        // With the settings open, the window first asks whether this is the old or the new device,
        // and the one that enters a code is the new one. On the way through Link/LinkDevice the
        // question does not come.
        if (SceneManager.Instance.IsSceneLoaded(ScenePaths.kSettingsMenu))
            run.Tap("Which/New");
        run.Tap("Enter/Field");
        run.Do($"type {code}");
        run.Tap("Enter/Link");
    }
}

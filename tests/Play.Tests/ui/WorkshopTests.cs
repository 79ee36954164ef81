/*
 * Drives a running game through Run with taps, keys and drags, and checks what the developers'
 * menu, its dialogs and the test scenes show afterwards. The constructor turns the developer
 * switch on; a test that needs it off, or needs a certain player, changes Options before the town
 * is first started. GoToCheats opens the menu on one page, Write fills a field of its forms, and
 * WithAlt presses letters while Alt is held. The game answers over several frames, so steps are
 * followed by a wait for a scene, a text or a condition before the result is asserted.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the developers' tools, opened as developers do.</summary>
public sealed class WorkshopTests : PlayTest
{
    /// <summary>
    /// With the switch on, a later test shows that Alt with C or S opens an error dialog in town,
    /// so these letters are a real trial of the switch being off.
    /// </summary>
    private static readonly Key[] s_MapKeys = [Key.T, Key.D, Key.S, Key.C, Key.E, Key.I];

    /// <summary>
    /// xUnit builds a new instance for each test, so each begins with the switch on, whatever the
    /// test before it has set.
    /// </summary>
    public WorkshopTests() => Options = Options with { IsDeveloper = true };

    [Fact]
    public void Without_the_switch_no_key_preference_or_link_reaches_any_of_it()
    {
        Options = Options with { IsDeveloper = false };
        Run.StartInTown();
        // The preferences are written before the restart, so that a start which heeded them would
        // find them already set.
        foreach (var key in new[]
        {
            LocalDevSettingsController.kPPLocalUseEditorAssets, LocalDevSettingsController.kPPLocalUseOverrideApiServer,
            LocalDevSettingsController.kPPLocalUseOverrideAssetServer, LocalDevSettingsController.kPPLocalUseLocalConfigFile,
            "kUseResponseSnapshots", "kSaveResponseSnapshots", "developer", "cheats",
        })
            Run.Host.Preferences.SetInteger(key, 1);
        Run.Host.Preferences.SetText(LocalDevSettingsController.kPPOverrideDeviceID, "another");
        Run.Host.Preferences.SetText(LocalDevSettingsController.kPPLocalOverrideBundleVersion, "another");
        Run.Restart();
        Run.StartInTown();
        // Counted after the restart and before the first key, so that any object or scene the keys
        // bring up shows as a difference.
        var (survivors, scenes) = (Run.Host.Scenes.Survivors.Count, Run.Host.Scenes.All.Count);

        Array.ForEach([Key.F10, Key.F11, Key.F12], Run.Press);
        WithAlt(s_MapKeys);
        // By then the town has loaded the windows behind its buttons.
        Run.Wait(4);

        Assert.Equal((survivors, scenes), (Run.Host.Scenes.Survivors.Count, Run.Host.Scenes.All.Count));
        Assert.False(CheatsController.Instance.Enabled || CheatsController.Instance.BuildEnabled);
        Assert.NotEqual("another", new ClientInfo().adId);
        Assert.NotEqual("another", LocalDevSettingsController.GetAssetBundleVersion());
        Assert.False(DeepLinkManager.HandleUrl("marrowick://debug_generate_invite"));
        Run.Host.Bundles.OpenAllShipped();
        Assert.Null(Run.Host.Bundles.FindScene("Cheats"));
        TakeErrors();
        // The menu is not the only place with a cheat: this window is opened from the map to see
        // that it has no skip button either.
        Stop.Find("ProgressModal")!.Open(Run, Stop.Find("Map"));
        Assert.False(Run.Sees("Cheat skip"));
    }

    [Fact]
    public void The_forms_of_the_menu_say_what_is_wrong()
    {
        GoToCheats();
        // Each call gets one check further than the last: first the id is missing, then the
        // amount, then the amount is too large.
        Say("Give (idle)", "Invalid reward id!");
        Write("Reward id", "100");
        Say("Give (idle)", "Invalid reward amount!");
        Write("How often", "100");
        Say("Give (idle)", "Please enter a value lower than 100 times - large values will slow the server a lot!");
        // The bound itself is excluded: 100 was refused, 99 goes through. Acceptance shows only in
        // that no message covers the menu, so half a second passes before the top scene is read.
        Write("How often", "99");
        Run.Tap("Give (idle)");
        Run.Wait(0.5);
        Assert.Equal("Cheats", Run.TopScene);

        Run.Wheel(Run.Host.Display.SafeArea.Size / 2, -20);
        Run.Wait(1);
        Write("Tag", "two words");
        Run.Tap("Write (idle)");
        Assert.Contains("Save file tag names should not contain spaces!", Run.Texts());
        // Blanks around a tag are dropped, while one inside is refused: " one " gets as far as the
        // question, which names it "one". Answering No leads back to the form.
        Write("Tag", " one ");
        Run.Tap("Write (idle)");
        Run.AwaitScene("GenericConfirmation");
        Assert.Contains("Write your current save state to one?", Run.Texts());
        Run.Tap("No");
        Run.AwaitScene("Cheats");
        Assert.True(Run.Sees("Write (idle)"));

        // Closes the message again and waits for the menu, so that the next step of the test finds
        // the form on top.
        void Say(string button, string text)
        {
            Run.Tap(button);
            Run.AwaitScene("SystemGenericMessage");
            Assert.Contains(text, Run.Texts());
            Run.Press(Key.Escape);
            Run.AwaitScene("Cheats");
        }
    }

    [Fact]
    public void A_box_can_be_looked_at_and_a_goal_set()
    {
        Options = Options with { Player = "diner" };
        GoToCheats("Features");
        Run.Await("Goal picker");
        Run.Tap("Goal picker/Dropdown");
        Run.Wait(0.5);
        Run.Press(Key.Down);
        Run.Press(Key.Enter);
        // Read before the restart, which takes the menu and its dropdown away. The goal is
        // compared afterwards, which shows that it was kept and not just displayed.
        var chosen = Run.Text("Goal picker/Dropdown");
        Run.Tap("Set goal");
        Run.Settle();
        Run.Restart();
        GoToCheats();
        // The blank after the type ends it: without the blank, a type of 1 would also be found in
        // "t:12".
        Assert.Contains($"t:{Goals().GetCurrentGoal()!.type} ", chosen);

        Run.Tap("Mystery box");
        Run.AwaitScene("MysteryBoxModal");

        static DailyGoalSet Goals() => DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!;
    }

    [Fact]
    public void Messages_that_nobody_sends_can_be_tried_out()
    {
        Options = Options with { Player = "diner" };
        GoToCheats("Services");
        Run.Tap("Log a fault");
        // Exactly one error must have been logged; a second one would fail here as well.
        Assert.Contains("Testing Crashlytics logs an error message as an exception.", Assert.Single(TakeErrors()));
        Run.Tap("Message with a link");
        Run.AwaitScene("SettingsMenu");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");

        // The link has led out of the menu to the settings and from there to the map, so the menu
        // has to be opened again.
        GoToCheats("Services");
        Run.Tap("Made-up push");
        Run.Press(Key.Escape);
        // The message does not come with the tap, so the labels are searched until it is there.
        Run.Until(
            () => Run.Host.Scenes.FindAll<Label>().Exists(
                static label => label.Text == "A made-up message from the workshop."),
            what: "the message");
    }

    [Fact]
    public void Over_the_town_the_fog_goes_and_the_camera_knows_no_bounds()
    {
        GoToCheats("Map");
        Run.Tap("Clear fog");
        Run.Tap("Clear map bounds");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");

        var camera = Run.Host.Drawing.MainCamera!.Transform;
        var middle = Run.Host.Display.SafeArea.Size / 2;
        // Each drag to the right moves the camera to the left. Twelve drags of 1000 units each
        // carry it past -40, where the last assertion on its position wants it.
        for (var i = 0; i < 12; i++)
            Run.Drag(middle - new Vector2(500, 0), middle + new Vector2(500, 0), 0.2);
        Run.Wait(2);
        var limits = Run.Host.Scenes.FindObject("CheatFakePanZoomLimit");
        Assert.NotNull(limits);
        Assert.True(camera.Position.X < -40, $"{camera.Position}");
        Assert.All(
            MapSceneManager.Instance.sceneGroups.Where(static group => group.Key.Contains("_fog")),
            static group => Assert.All(group.Value, static fog => Assert.Equal("clear", fog.StateName)));
    }

    [Fact]
    public void The_cheats_of_the_VIP_levels_open_their_windows_and_begin_a_session_anew()
    {
        Options = Options with { Player = "all" };
        GoToCheats("Levels");
        Run.Tap("VIP levels");
        Run.AwaitScene("CheatsVIP");
        Run.Tap("Locked");
        Run.AwaitScene("VIPLocked");
        Run.Press(Key.Escape);
        Run.AwaitScene("CheatsVIP");
        Run.Tap("Reset session");
        Run.AwaitScene("GenericMessage");
        Assert.Contains("Succeeded", Run.Texts());
        Run.Press(Key.Escape);
        Run.AwaitScene("CheatsVIP");
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("Cheats");
    }

    [Fact]
    public void Alt_and_a_letter_bring_up_in_town_what_says_that_something_is_wrong()
    {
        Run.StartInTown();
        // S without Alt must do nothing; only then does the dialog further down prove the
        // combination.
        Run.Press(Key.S);
        Assert.Equal("Map", Run.TopScene);

        WithAlt(Key.C);
        Run.Await("ConnectionErrorDialog");
        Run.Press(Key.Escape);
        Run.Wait(1);
        // S falls twice during one hold of Alt, yet only one message may be open.
        WithAlt(Key.S, Key.S);
        Run.AwaitScene("SystemGenericMessage");
        Assert.Single(Run.Host.Scenes.All, static scene => scene.Name == "SystemGenericMessage");
        Run.Press(Key.Escape);
        // Closing this message leads to the Main scene and not back to the map, with a limit of 60
        // for the way there.
        Run.AwaitScene("Main", 60);
    }

    [Fact]
    public void A_level_begins_anew_from_the_tray_with_the_same_guests_for_nothing()
    {
        Options = Options with { Player = "1-1-5" };
        Run.StartInTown();
        Run.EnterLevel(5);
        Run.Press(Key.F11);
        Run.Wait(1);
        var (guests, energy, coins) = (Guests(), Energy(), Player.GetCurrencyBalance(1));
        // The scene object is kept, not its name, because the level that begins anew may bear the
        // same name. The wait below ends only when another object is active and the game is at
        // rest.
        var venue = Run.Host.Scenes.Active;

        Run.Tap("Restart");
        Run.Until(() => Run.Host.Scenes.Active != venue && Run.IsAtRest, 60, "the level anew");
        Run.Wait(1);

        Assert.Equal((guests, energy, coins), (Guests(), Energy(), Player.GetCurrencyBalance(1)));
        var slider = Run.Await("Speed/Slider");
        var (middle, way) = (Run.PlaceOf(slider), new Vector2(200, 0));
        // Both drags begin at the middle of the slider, wherever its handle stands: 200 to the
        // left gives a time scale of 0, which halts the clock, and 200 to the right gives 8.
        Run.Drag(middle, middle - way);
        Assert.Equal(0, Run.Host.Clock.TimeScale);
        Run.Drag(middle, middle + way);
        Assert.Equal(8, Run.Host.Clock.TimeScale);

        // Joined into one text, so that the comparison of the tuples goes by what the parties are
        // and not by whether the lists are the same object.
        static string Guests() => string.Join(
            ", ", LevelConfigController.Instance.CurrentStartResponse!.GetPartiesFromResponse()!.Select(party => party.ToString()));

        static int Energy() => Player.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: false);
    }

    [Fact]
    public void Three_taps_reach_a_goal_of_the_day()
    {
        // Takes the player that the stop itself names, so that the window with the goals can be
        // reached.
        Options = Options with { Player = Stop.Find("ProgressModal.Goals")!.Player };
        Run.StartInTown();
        Stop.Find("ProgressModal.Goals")!.Open(Run, Stop.Find("Map"));
        for (var taps = 3; taps > 0; taps--)
            Run.Tap("DailyGoalsSlot/Advance");
        Run.Until(
            () => DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!.GetNumGoalsCompleted() == 1,
            what: "the end of a goal");
    }

    [Fact]
    public void From_the_test_scenes_a_conversation_leads_back_to_them()
    {
        GoToCheats("Services");
        Run.Tap("All test scenes");
        Run.Tap("A conversation");
        Run.AwaitScene("ConversationModal");
        Run.Tap("Skip");
        Run.AwaitScene("TestMain");
        Run.Tap("TestMain/Close");
        Run.AwaitScene("Main");
    }

    [Fact]
    public void Settings_of_server_and_device_stay_and_lead_nowhere_else()
    {
        GoToCheats("Services");
        Run.Tap("Server settings");
        Run.AwaitScene("LocalDevSettings");
        Run.Tap("Edge");
        Run.Tap("New device id");
        Run.Await("PlayButton", 60);
        var settings = LocalDevSettingsController.Instance;
        Assert.Equal(36, settings.GetOverrideDeviceId().Length);
        // A tap on Edge came before, yet both the override and the address in use must still be
        // the default one.
        Assert.Equal(settings.GetDefaultApiServerUrl(), settings.GetOverrideApiServerUrl());
        Assert.Equal(settings.GetDefaultApiServerUrl(), settings.GetApiServerUrl());
        Run.Tap("Play");
        Run.AwaitScene("Map");
    }

    [Fact]
    public void Scenes_come_and_go_past_the_stack()
    {
        GoToCheats("Services");
        Run.Tap("All test scenes");
        Run.Tap("Scenes and canvases");
        Run.AwaitScene("TestLoading");
        Run.Tap("Add a note");
        Run.Await("Note/Paper");
        // The note lists the scenes that are loaded together, five here, with itself as the last.
        Assert.Contains(
            Run.Host.Scenes.FindAll<Label>(),
            static label => label.Text == "Loaded Scenes: 5: Map, Cheats, TestMain, TestLoading, Note");
        Run.Tap("Note/Unload");
        Run.Until(() => !Run.Sees("Note/Paper"), what: "the end of the note");
        Run.Tap("Only this one");
        // The pattern wants exactly one scene, and that one loaded: it does not match while others
        // are still there or while this one is still loading.
        Run.Until(() => Run.Host.Scenes.All is [{ Name: "TestLoading", IsLoaded: true }], what: "one scene");
    }

    [Fact]
    public void The_log_can_be_read_in_the_game_and_comes_up_with_a_fault()
    {
        Run.StartInTown();
        Run.Press(Key.F11);
        Run.Tap("Console");
        Run.Wait(0.5);
        Assert.Contains("Debug:", Run.Text("WorkshopConsole/Log"));
        Run.Tap("Opens with each fault");
        // The console is closed first, so that finding the text in its log afterwards proves that
        // the error has opened it.
        Run.Press(Key.F10);
        Assert.False(Run.Sees("WorkshopConsole"));
        Log.Error("A fault.");
        Run.Wait(0.5);
        Assert.Contains("A fault.", Run.Text("WorkshopConsole/Log"));
        TakeErrors();
    }

    /// <summary>
    /// Starts the town only if no scene is up, so it serves at the beginning of a test, after a
    /// restart and in the middle of a running game. Options must be set before the first call.
    /// </summary>
    private void GoToCheats(string page = "Player")
    {
        if (Run.TopScene is null)
            Run.StartInTown();
        Run.Press(Key.F12);
        Run.AwaitScene("Cheats");
        Run.Tap($"Cheats/{page}");
        Run.Wait(0.5);
    }

    private void Write(string field, string text)
    {
        Run.Tap($"{field}/Field");
        // The text is read once, before the loop, so there is one Backspace for each character
        // that stood there: three to turn 100 into 99. This counts on the tap leaving the caret at
        // the end.
        foreach (var _ in Run.Text($"{field}/Field"))
            Run.Press(Key.Backspace);
        Run.Do($"type {text}");
    }

    /// <summary>
    /// Alt goes down and up as events of their own, because the letters must fall between them. The
    /// last step lets the game take in the release, so that keys pressed later do not count as
    /// combinations.
    /// </summary>
    private void WithAlt(params Key[] keys)
    {
        Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Alt));
        Array.ForEach(keys, Run.Press);
        Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: Key.Alt));
        Run.Step();
    }
}

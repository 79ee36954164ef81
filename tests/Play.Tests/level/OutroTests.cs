/*
 * Follows a shift from closing time through the stars and rewards of the outro to the town or the
 * next level, and compares what the screen counts with what the player owns. Most of the money
 * tests go through WorkUntilClosingTime, which writes the coins into the running shift and returns
 * before the outro opens; PlayFirstLevel adds the wait for the outro. Tests that break something,
 * such as a scene, a phase or the server, do so before the outro loads. Counters reads the chips
 * of the top scene and Balances the player's data, so a difference shows a reward that was drawn
 * but not booked, or the reverse.
 */
using System.Globalization;
using System.IO.Compression;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the outro from closing time to the next shift.</summary>
public sealed class OutroTests : PlayTest
{
    private const string Outro = "LevelOutro";
    private const string Town = "Map";
    private const string Intro = "LevelIntro";
    private const string Venue = "Venue_1";

    /// <summary>
    /// What goes wrong between closing time and the next start. ClosedInOutro needs no preparation
    /// in the test, as the restart itself is the mishap.
    /// </summary>
    public enum Mishap
    {
        AnswerLost,
        ServerGone,
        ClosedInOutro,
    }

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// Only usable while a level has its statistics; without that entity the access throws.
    /// </summary>
    private static LevelStatsComponent Stats => LevelStatsUtils.LevelStatsEntity!.levelStats;

    /// <summary>
    /// Currencies 1, 2 and 7 in the player's data, in the same order as Counters so that the two
    /// tuples can be compared directly.
    /// </summary>
    private static (int Coins, int Gems, int Stars) Balances =>
        (Player.GetCurrencyBalance(1), Player.GetCurrencyBalance(2), Player.GetCurrencyBalance(7));

    /// <summary>
    /// Read from the scene on top, so the same property serves the outro and the town. It fails in
    /// a scene without these chips.
    /// </summary>
    private (int Coins, int Gems, int Stars) Counters => (Counter("coins"), Counter("gems"), Counter("stars"));

    /// <summary>
    /// The chip shows the amount and a second number after a slash; only the part before the slash
    /// counts, so 12/30 would give 12.
    /// </summary>
    private int Energy => int.Parse(Run.Text($"{Outro}/energy/Chip").Split('/')[0]);

    private string Movement => Run.Await($"{Outro}/Nell").GetComponent<SkeletonGraphic>()!.StartingAnimation;

    /// <summary>
    /// Zero while no star has landed and also while the outro is not there, so it can be polled
    /// from closing time on.
    /// </summary>
    private int NewStars => Run.FindAll($"{Outro}/New").Count;

    /// <summary>
    /// Searches the scene again at each use, which lets Until wait for tiles that are still to
    /// appear.
    /// </summary>
    private IEnumerable<string> Tiles =>
        Run.FindAll("Tiles/Count").Select(static count => count.FindBelow<Label>()!.Text);

    [Fact]
    public void Guests_celebrate_in_the_outfits_that_the_player_has_chosen()
    {
        const int odette = 1, sundayBest = 3001;
        Run.StartInTown();
        Run.EnterLevel(3);
        // The server, which has no such outfit, sends the character again.
        Run.Stepped += static () => CharacterDataUtils.GetCharacterData(odette)!.CurrentSkinId = sundayBest;
        Run.EndShift(stars: 3);
        Run.AwaitScene(Outro);
        Run.Wait(1.5);
        Picture("outro-outfit");

        var skins = Run.FindAll($"Guest {odette}/Figure")
            .Select(static figure => figure.GetComponent<SkeletonGraphic>()!.Skeleton!.Skin!.Name);
        // Two figures of the same guest are expected, one in each outfit. Sorting the names makes
        // their order in the scene irrelevant.
        Assert.Equal(["second", "sunday"], skins.Order());
    }

    [Fact]
    public void A_click_on_the_way_on_counts_while_it_is_still_growing()
    {
        Options = Options with { Player = "1-1-3" };
        Stop.Find(Outro)!.Open(Run);
        TapAnywhere();
        // Taps the place of the button as soon as it is found, without letting the scene settle,
        // because the click has to count during the growth.
        Run.Tap(Run.PlaceOf(Run.Await("Way on/Next")));
        Run.Until(() => Run.TopScene != Outro, 8, "the next level");
    }

    [Fact]
    public void A_guest_with_a_gift_opens_from_the_rewards_and_leads_back_to_them()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 3, 5));
        new Waiter(Run, Pace.Quick).PlayShift();
        Run.Await("Rewards/Next");
        // She had enough hearts before the shift.
        Run.Await("character_1_icon");
        Assert.True(Runtime.Scenes.FindAll<CharacterLibraryIcon>()[0].m_imageProgressFull.IsActive);
        // Waits until a gift has been on show for a moment, and not just until the card exists.
        Run.Until(static () => Runtime.Scenes.FindAll<CharacterLibraryIcon>().Exists(static icon => icon.GiftAge > 1));
        Run.Tap("character_1_icon/Gift");
        Run.AwaitScene("CharacterLibrary");
        Run.Settle();
        Run.Tap("LevelUpButton");
        Run.Tap("Thanks");
        Run.Wait(1);
        Picture("outro-guest");
        const int odette = 1, sundayBest = 3001;
        // Given while the library covers the outro, so the outro has to notice the new outfit when
        // it is uncovered.
        CharacterDataUtils.AddOwnedCharacterSkin(StaticConfigController.Instance.GetCharacterSkinById(sundayBest));
        Run.Press(Key.Escape);
        Run.AwaitScene(Outro);
        Run.Settle();
        Picture("outro-after-guest");
        // She has changed meanwhile.
        Assert.Contains(
            "sunday",
            Run.FindAll($"Guest {odette}/Figure")
                .Select(static figure => figure.GetComponent<SkeletonGraphic>()!.Skeleton!.Skin!.Name));
        // The figure and the card get their pictures separately, so the card is checked as well.
        var card = Runtime.Scenes.FindAll<CharacterLibraryIcon>().First(static icon => icon.CharacterId == odette);
        Assert.Equal("odette-sunday", card.m_imageCharacter.Sprite!.Name);
        // The counter must have caught up with what the gift brought while another scene was on
        // top.
        Assert.Equal(Balances.Coins, Counter("coins"));
        Run.Tap("Rewards/Next");
        Run.AwaitScene("LevelIntro");
    }

    [Fact]
    public void The_card_of_a_guest_says_under_the_mouse_what_the_hearts_are_for_and_leads_to_a_new_stamp()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(2, 1, 7));
        new Waiter(Run, Pace.Quick).PlayShift();
        // News about lanterns would come first.
        LocalSaveManager.Instance.SetIntValue("lanternNotes", 4);
        // Gives the guests the same number of hearts first, so that the cards changed below differ
        // only by what Change sets.
        foreach (var guest in StaticConfigController.Instance.Config!.characters.Keys)
            LeaveHearts(CharacterDataUtils.GetCharacterData(guest), 60);
        Run.Await("Rewards/Next");
        Run.Wait(4);
        Picture("outro-new-cards");
        // Once, and not on the cards, where it would look like a gift.
        Assert.Single(Run.Texts(), static text => text.Contains("oyalty card"));
        var cards = Runtime.Scenes.FindAll<CharacterLibraryIcon>();
        // The four cards stand for four cases. At level 5, 50 hearts lack 10 for a stamp, and 60
        // make it a new loyalty card; 300 leave only the top level to be told. At level 2 with 10
        // hearts, 110 more are missing, which makes 120 for the next level.
        Change(cards[0], level: 5, heartsHere: 50);
        Change(cards[1], level: 5, heartsHere: 300);
        Change(cards[2], level: 2, heartsHere: 300);
        Change(cards[3], level: 5, heartsHere: 60);
        Assert.Equal("2", cards[2].m_Level.Text);
        Picture("outro-hearts");
        string[] hints = ["10 more", "Top guest level", "110 more", "New loyalty card"];
        // Zip ends with the four hints, so the cards after the fourth are left out.
        foreach (var (card, hint) in cards.Zip(hints))
        {
            Run.Point(Run.PlaceOf(card.m_Root.SceneObject));
            Run.Wait(0.7);
            Picture($"outro-hearts-{hint[0]}");
            Assert.StartsWith(hint, HoverHints.Instance.Shown?.Text);
        }

        // The server would recommend another guest.
        var other = new VenueStoreRecommendedItem(
            cards[5].CharacterId, VenueStoreRecommendedItem.ItemType.characterHearts);
        // Puts another guest first in the store's answer, so the check below fails if the store
        // follows that recommendation and not the clicked card.
        VenueStoreManager.OnVenueStoreResponse += store => store.UsageRecommendations[0].Insert(0, other);
        Run.Tap(Run.PlaceOf(cards[3].m_Root.SceneObject));
        Run.AwaitScene("VenueStore");
        Run.Wait(1.5);
        Picture("outro-card-in-store");
        Assert.True(Run.Sees($"VenueStoreRegularCell-character_{cards[3].CharacterId}_store_button"));
        // Cells without a character drop out through OfType; Single then demands that exactly one
        // is left and that it is the guest of the card.
        Assert.Equal(
            cards[3].CharacterId,
            Runtime.Scenes.FindAll<VenueStoreRecommendedCell>()
                .Select(static cell => cell.Character).OfType<Character>().Single().id);

        // The cards are already on screen, so Refresh and Explain must follow the change of data
        // to bring it into the picture and the hint.
        static void Change(CharacterLibraryIcon card, int level, int heartsHere)
        {
            var guest = CharacterDataUtils.GetCharacterData(card.CharacterId)!;
            (guest.Level, guest.Hearts) = (level, 10);
            LeaveHearts(guest, heartsHere);
            card.Refresh();
            card.Explain();
        }

        // Replaces the whole list by one entry, so hearts from earlier entries no longer count.
        // For a null guest the assignment is skipped and the entry is not even built.
        static void LeaveHearts(CharacterData? guest, int quantity) => guest?.heartsEarnedInVenue =
        [
            new(new DictParser(
                new Dictionary<string, object?> { ["id"] = 2, ["quantity"] = quantity }, typeof(HeartsInVenue))),
        ];
    }

    [Fact]
    public void A_guest_with_a_gift_opens_even_where_any_click_leads_on()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 101, 1));
        new Waiter(Run, Pace.Quick).PlayShift();
        Run.Await("Rewards/Tap to continue");
        Run.Until(static () => Runtime.Scenes.FindAll<CharacterLibraryIcon>().Exists(static icon => icon.HasGift));
        Run.Wait(3);
        Picture("outro-episode-guests");
        // In this outro a click anywhere leads on, so the tap on the gift must be taken by the
        // card and not end the outro.
        Run.Tap("character_1_icon/Gift");
        Run.AwaitScene("CharacterLibrary");
        Run.Settle();
        Run.Tap("horizontal_scroller_character_3_button");
        Run.Wait(3);
        Picture("outro-other-guest");
        Assert.Equal("CharacterLibrary", Run.TopScene);
        Assert.Equal("Victor", Runtime.Scenes.FindAll<NewCharacterLibrary>()[0].m_SelectedCharacterName.Text);
        Run.Tap("CharacterLibrary/icon-close");
        Run.AwaitScene(Outro);
        Run.Wait(2);
        // Back from the library the outro must still be waiting; only the next tap may lead on.
        Assert.True(Run.Sees("Rewards/Tap to continue"));
        TapAnywhere();
        Run.Until(() => Run.TopScene != Outro);
    }

    [Fact]
    public void The_whole_road_leads_from_the_start_through_a_won_shift_to_stars_that_outlast_a_restart()
    {
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.Tap($"{Intro}/Play");
        Run.AwaitScene(Venue);
        var coins = new Waiter(Run, Pace.Quick).PlayShift().score;
        Run.Await("Stars/Tap to continue");
        Run.Wait(0.5);
        Assert.Equal(3, NewStars);
        TapAnywhere();
        Run.Await("Rewards/Tap to continue");
        Run.Wait(0.5);
        TapAnywhere();
        Run.AwaitScene(Town);
        // A new player has 100 coins and 30 gems, so only the coins of the shift and three stars
        // are added.
        Assert.Equal((100 + coins, 30, 3), Counters);

        Run.Restart();
        Run.StartInTown();

        // The same sum after a restart shows that the earnings were stored and not just displayed.
        Assert.Equal((100 + coins, 30, 3), Counters);
        Assert.Equal("Chapter 1, level 2", Run.Text("PlayButton/Tag"));
    }

    [Fact]
    public void Stars_land_one_by_one_and_the_counters_rise_with_what_flies_to_what_the_server_has()
    {
        Run.StartInTown();
        Run.EnterLevel(3);
        var before = Balances;
        var coins = new Waiter(Run, Pace.Quick).PlayShift().score;
        Run.AwaitScene(Outro);
        // The outro has to open with the old amounts, because the rewards are counted up only when
        // they fly in.
        Assert.Equal(before, Counters);

        foreach (var star in (int[])[1, 2, 3])
        {
            Run.Until(() => NewStars == star, 2);
            // A short pause before counting again, which catches a next star that lands together
            // with this one.
            Run.Wait(0.1);
            Picture($"outro-star-{star}");
            Assert.Equal(star, NewStars);
        }
        Run.Wait(0.4);
        Picture("outro-won");
        Assert.Equal((true, false), (Run.Sees("All stars/Words"), Run.Sees("Next star")));
        Assert.Equal(("Perfect!", "ExcitedJump", before), (Run.Text("Status"), Movement, Counters));
        var energy = Energy;

        TapAnywhere();
        Run.Wait(0.3);
        Picture("outro-leaving");
        Run.Until(() => Counter("coins") > before.Coins);
        Picture("outro-flying");
        // Strictly between the old and the new amount: the coins must arrive in portions, not in
        // one jump. The stars have not started by then.
        Assert.InRange(Counter("coins"), before.Coins + 1, before.Coins + coins - 1);
        Assert.Equal(before.Stars, Counter("stars"));
        // In order: coins, one pearl, three stars and five energy, which the sums and the energy
        // check below confirm.
        Assert.Equal([$"{coins}", "1", "3", "5"], Tiles);
        var after = (before.Coins + coins, before.Gems + 1, before.Stars + 3);
        Run.Until(() => Counters == after);
        Run.Wait(0.5);
        Picture("outro-rewards");
        // What was drawn and what was booked must both have reached the expected sum.
        Assert.Equal((after, after), (Counters, Balances));
        Assert.Contains("A guest left you a pearl! Pearls buy energy.", Run.Texts());
        // The first star gives back what the shift has cost.
        Run.Until(() => Energy >= energy + 5, 2);
    }

    [Fact]
    public void A_quest_that_the_shift_has_completed_is_among_the_rewards()
    {
        const int steam = 251;
        Options = Options with { Player = "1-2-4", IsDeveloper = true };
        Run.StartInTown();
        QuestManager.Instance.CheatAdvanceQuest(steam, 2);
        // The quest asks for 3. It must stand at 2 before the level starts, so that the shift
        // brings the last step.
        Run.Until(static () => QuestManager.Instance.GetQuestById(steam).status!.currentProgress == 2);
        Run.EnterLevel(new LevelPath(1, 2, 4));
        new Waiter(Run, Pace.Quick).PlayShift();
        Run.Await("Rewards/Next");
        Run.Wait(3);
        Picture("outro-quest");
        Assert.Contains(Run.Texts(), static text =>
            text.Contains("flame meter 3 times") && text.EndsWith("You get the reward in town."));
    }

    [Theory]
    [InlineData("en", 0, "Keep at it!")]
    [InlineData("de", 30, "Bleib dran!")]
    [InlineData("es", 30, "¡Buen intento!")]
    [InlineData("fr", 30, "Bien essayé")]
    [InlineData("it", 0, "Bel tentativo!")]
    public void A_shift_without_a_star_tells_what_was_missing_and_offers_another_try(
        string language, int coins, string status)
    {
        Options = Options with { Language = language, Size = language == "de" ? (1280, 720) : Options.Size };
        Run.StartInTown();
        PlayFirstLevel(coins);
        var target = TargetOf(1);
        Assert.StartsWith(status, Run.Text("Status"));
        Run.Wait(0.5);
        Picture($"outro-no-star-{language}");
        Assert.Equal(($"{coins}/{target}", "ShoulderShrug", 0), (Run.Text("Earned"), Movement, NewStars));
        Assert.Contains($"{target - coins}", Run.Text("Next star"));
        // With coins there are rewards to go through first, which takes a tap; with 0 the way on
        // comes without one.
        if (coins > 0)
            TapAnywhere();

        Run.Await("Way on/Try again");
        Run.Wait(0.5);
        Assert.Contains(StringManager.Instance.GetString("Outro:ToTown"), Run.Texts());
        // A tap beside the buttons must not choose for the player: Try again has to be there
        // afterwards.
        TapAnywhere();
        Run.Wait(1);
        Picture($"outro-again-{language}");
        Assert.DoesNotContain(Run.Texts(), static text => text.Contains(StringManager.kMissingStringPlaceholder));
        Run.Tap("Way on/Try again");
        Run.AwaitScene(Venue);

        // The second try is at the same level, and the coins of the failed shift were paid
        // although it brought no star.
        Assert.Equal((1, (100 + coins, 30, 0)), (LevelSelectionController.Instance.SelectedLevel!.id, Balances));
    }

    [Theory]
    [InlineData(5, "icon-heart", 1024, 768)]
    [InlineData(7, "icon-smile", 1680, 720)]
    public void A_level_that_counts_something_else_shows_that_and_still_pays_coins(
        int level, string icon, int width, int height)
    {
        Options = Options with { Size = (width, height) };
        Run.StartInTown();
        Run.EnterLevel(level);
        var before = Balances;
        // Here the score counts hearts or smiles, so the coins are taken from the difference of
        // the balances further down.
        var points = new Waiter(Run, Pace.Average).PlayShift().score;
        Run.Await("Stars/Tap to continue");
        Run.Wait(0.5);
        Picture($"outro-level-{level}");
        Assert.StartsWith($"{points}/", Run.Text("Earned"));
        Assert.Equal(icon, Run.Await("Earned").FindBelow<Image>()!.Sprite!.Name);

        TapAnywhere();
        AwaitRewards();
        Run.Wait(0.5);
        Picture($"outro-level-{level}-rewards");
        Assert.Equal($"{Balances.Coins - before.Coins}", Tiles.First());
    }

    [Fact]
    public void A_replay_pays_coins_again_but_only_the_stars_that_are_new()
    {
        Run.StartInTown();
        var paid = 100;
        // Stars reached, how many of them are new, and the status. One star is new the first time
        // and old the second time; two stars then bring just one new.
        foreach (var (stars, fresh, status) in (ReadOnlySpan<(int, int, string)>)
                 [(1, 1, "Well done!"), (1, 0, "Keep at it!"), (2, 1, "Well done!")])
        {
            // Seven coins above the target, so the amount earned differs from the target itself.
            var coins = TargetOf(stars) + 7;
            PlayFirstLevel(coins);
            Run.Await("Stars/Tap to continue");
            Run.Wait(0.5);
            Picture($"outro-replay-{stars}-{fresh}");
            Assert.Equal((false, true), (Run.Sees("All stars/Words"), Run.Sees("Next star")));
            Assert.Equal((status, fresh, stars - fresh), (Run.Text("Status"), NewStars, Run.FindAll("Body/Old").Count));
            TapAnywhere();
            // Without a new star the outro offers another try in place of the tap to continue.
            Run.Await(fresh > 0 ? "Rewards/Tap to continue" : "Rewards/Try again");
            // Only the first star of a level brings energy.
            string[] rewards = fresh == 0 ? [] : stars == 1 ? ["1", "5"] : ["1"];
            // One tile more than the rewards, for the coins: in the last round the rewards are one
            // star, so two tiles are awaited.
            Run.Until(() => Tiles.Count() > rewards.Length, 2);
            Assert.Equal([$"{coins}", .. rewards], Tiles);
            Run.GoThroughOutro();
            Run.AwaitScene(Town);
            // The sum grows inside the comparison, so each round checks all coins paid so far,
            // while the stars stay at the best result.
            Assert.Equal((paid += coins, 30, stars), Counters);
        }
    }

    [Fact]
    public void A_replay_with_fewer_stars_says_that_all_stay()
    {
        Run.StartInTown();
        foreach (var (stars, text, old) in (ReadOnlySpan<(int, string, int)>)
                 [(3, "Every star of this level is yours!", 0), (1, "Stars this time: 1. You keep all three!", 3)])
        {
            PlayFirstLevel(TargetOf(stars) + 7);
            Run.Await("Stars/Tap to continue");
            Run.Wait(0.5);
            Picture($"outro-all-stars-{stars}");
            Assert.Equal(text, Run.Text("All stars/Words"));
            TapAnywhere();
            Run.Await("Rewards");
            Run.Wait(2);
            Picture($"outro-all-stars-{stars}-rewards");
            // The first round has no old stars to show; in the second all three are old, although
            // only one was reached this time.
            Assert.Equal(old, Run.FindAll("Old star").Count);
            Run.GoThroughOutro();
            Run.AwaitScene(Town);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.9)]
    [InlineData(1.3)]
    public void Whoever_taps_all_the_time_sees_his_stars_and_loses_nothing(double secondsOfRewards)
    {
        Run.StartInTown();
        var coins = TargetOf(2);
        PlayFirstLevel(coins);
        // This tap comes as the outro opens, before the status is on screen, and must not skip the
        // stars altogether.
        TapAnywhere();
        Assert.False(Run.Sees("Status"));

        Run.Wait(0.2);
        TapAnywhere();
        Picture("outro-skipped");
        // The second tap ends the show of stars early; both stars must be there at once.
        Assert.Equal((2, "Well done!"), (NewStars, Run.Text("Status")));
        TapAnywhere();
        Run.Press(Key.Escape);
        Run.Await("Rewards");
        // Hits the rewards at 0.15, 1.05 and 1.45 seconds, three different stages of the flight.
        Run.Wait(0.15 + secondsOfRewards);
        TapAnywhere();
        // The tap has to finish the counting at once, with nothing left in the air.
        Assert.Equal((100 + coins, 2, false), (Counter("coins"), Counter("stars"), CollectToHUD.Find()!.IsFlying));

        // Stops as soon as the outro is no longer on top, so the taps do not go on into the town;
        // ten are the limit.
        for (var i = 0; i < 10 && Run.TopScene == Outro; i++)
            TapAnywhere();
        Run.AwaitScene(Town);
        Assert.Equal((100 + coins, 30, 2), Counters);
    }

    [Theory]
    [InlineData(0, "ShoulderShrug", "ShoulderShrug")]
    [InlineData(1, "EmoteOutro", "ThumbsUp")]
    [InlineData(3, "ExcitedJump", "ExcitedJump")]
    public void The_heroine_reacts_in_the_venue_and_again_under_the_stars(int stars, string inVenue, string inOutro)
    {
        Run.StartInTown();
        // Zero stars have no target, and TargetOf(0) would read in front of the list, hence plain
        // 0 coins.
        WorkUntilClosingTime(stars > 0 ? TargetOf(stars) : 0);
        // Fetched while the venue is still there, since the first reaction is looked for before
        // the outro appears.
        var heroine = Game.GetGroup(GameMatcher.Attendant).First!.skeleton.animation!;

        Run.Until(() => heroine.AnimationName == inVenue, 2);
        Run.Await("Status");

        Assert.Equal(inOutro, Movement);
    }

    [Fact]
    public void Guests_who_walk_out_at_closing_time_keep_nobody_waiting()
    {
        Run.StartInTown();
        Run.EnterLevel(2);
        Run.BeginShift();
        // At least two parties must be inside, so that there is somebody to walk out when the
        // shift closes.
        Run.Until(static () => Game.GetGroup(GameMatcher.CustomerParty).Count > 1, 30);
        Run.CloseShift(stars: 1);
        var start = Run.Host.Clock.GameTime;
        Run.AwaitScene(Outro);
        // The lower limit leaves the guests the time to go home, the upper one keeps the player
        // from waiting for them.
        Assert.InRange(Run.Host.Clock.GameTime - start, CustomerFigureMotion.kGoingHomeSeconds, 4);
    }

    [Fact]
    public void The_way_on_is_there_within_a_few_seconds_for_somebody_who_only_watches()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 3, 5));
        Run.CloseShift(stars: 3);
        var start = Run.Host.Clock.GameTime;
        Run.Await("Rewards/Next");
        // Measured from closing time without a single tap; the lower limit shows that the stars
        // were not skipped.
        Assert.InRange(Run.Host.Clock.GameTime - start, 3, 5.5);
    }

    [Fact]
    public void A_click_at_closing_time_leads_to_the_stars()
    {
        Run.StartInTown();
        Run.EnterLevel(2);
        Run.CloseShift(stars: 1);
        Run.Wait(0.6);
        TapAnywhere();
        // Without the click, it takes twice as long.
        Run.Until(() => Run.TopScene == Outro, 0.5);
    }

    [Fact]
    public void An_outro_without_stars_to_show_or_things_to_fly_still_comes_to_its_end()
    {
        Run.StartInTown();
        WorkUntilClosingTime(TargetOf(1));
        // Attached after closing time but before the outro loads, which is when the parts have to
        // be taken away.
        Run.Host.Scenes.SceneLoaded += (scene, _) => Strip(scene);

        Run.Await("Stars/Tap to continue");
        Assert.False(Run.Sees("Star 1"));
        Run.Wait(0.5);
        TapAnywhere();
        Run.Await("Rewards/Tap to continue", 2);
        // With nothing to fly, the counters must still reach the full amounts by themselves.
        Run.Until(() => (Counter("coins"), Counter("stars")) == (100 + TargetOf(1), 1), 2);

        // Inactive phases are included, because the first phase may not have been switched on when
        // the scene has just loaded.
        static void Strip(Scene scene)
        {
            scene.FindAll<Phase1>(withInactive: true).ForEach(static phase => phase.m_OutroStarGroups = []);
            scene.FindAll<CollectToHUD>().ForEach(static collector => collector.emitPrefabs.Clear());
        }
    }

    [Fact]
    public void An_outro_without_phases_leads_on_to_the_town_with_all_that_was_earned()
    {
        // The phases are destroyed as the scene loads, so the outro finds none when it wants to
        // begin.
        Run.Host.Scenes.SceneLoaded += static (scene, _) =>
            scene.FindAll<Phase>(withInactive: true).ForEach(static phase => phase.DestroyNow());
        Run.StartInTown();
        WorkUntilClosingTime(TargetOf(1));

        Run.AwaitScene(Town, 30);

        Assert.Equal((100 + TargetOf(1), 30, 1), Counters);
    }

    [Fact]
    public void An_outro_that_cannot_be_read_is_told_of_in_the_town_with_all_that_was_earned()
    {
        // Other bundles need the rest of this one.
        using (var bundle = ZipFile.Open(Install().PathOf(ScenePaths.kLevelOutro.bundle!), ZipArchiveMode.Update))
            bundle.GetEntry($"scene/{Outro}.json")!.Delete();
        // Started only after the block above: the archive is written back when it is disposed, and
        // the game must open the changed one.
        Run.StartInTown();
        WorkUntilClosingTime(TargetOf(1));

        Run.AwaitScene("GenericMessage", 30);
        Assert.Contains("Something is missing", Run.Texts());
        // The town must already lie under the message, so that OK leaves the player there.
        Assert.True(Run.Sees("Venue 1"));
        Run.Tap("OK");
        Run.AwaitScene(Town);

        Assert.Equal((100 + TargetOf(1), 30, 1), Counters);
        Assert.Contains(TakeErrors(), static error => error.Contains(Outro));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Hands_that_never_rest_from_closing_time_on_end_in_the_town_with_all_that_was_earned(bool byKey)
    {
        Run.StartInTown();
        WorkUntilClosingTime(TargetOf(3));

        // Ends when the town is loading or in the stack, so no key or tap reaches the town itself.
        // The limit of 900 keeps a stuck outro from looping without end.
        for (var i = 0; i < 900 && !SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kMap); i++)
        {
            if (byKey)
                Run.Press(Key.Escape);
            else
                TapAnywhere();
        }

        Run.AwaitScene(Town);
        Assert.Equal((100 + TargetOf(3), 30, 3), Counters);
    }

    [Fact]
    public void Who_cannot_pay_for_another_try_is_not_offered_one()
    {
        Run.StartInTown();
        // Spent before the level is entered, so the outro finds too little energy left for another
        // try.
        Run.SpendEnergy(levels: 5);
        PlayFirstLevel(0);

        Run.Await("Stars/Tap to continue");
        Run.Wait(0.5);
        Assert.False(Run.Sees("Try again"));
        TapAnywhere();

        Run.AwaitScene(Town);
        // No star was won, so the town still offers the same level.
        Assert.Equal("Chapter 1, level 1", Run.Text("PlayButton/Tag"));
    }

    [Fact]
    public void The_last_level_of_a_chapter_ends_in_a_town_that_leads_to_the_next()
    {
        Run.StartInTown();
        WorkUntilClosingTime(coins: 0, level: 10);
        Run.GoThroughOutro();
        Run.AwaitScene(Town);
        // Without a star in level 10 the town stays in the chapter. 27 equals nine levels with
        // three stars each, and the three won below make it 30.
        Assert.Equal(("Chapter 1, level 10", 27), (Run.Text("PlayButton/Tag"), Counter("stars")));

        WorkUntilClosingTime(TargetOf(3, level: 10), level: 10);
        Run.Until(() => NewStars == 3, 30);
        Run.GoThroughOutro();
        Run.AwaitScene(Town);

        Assert.Equal(("Chapter 2, level 1", 30), (Run.Text("PlayButton/Tag"), Counter("stars")));
    }

    [Fact]
    public void A_bar_under_the_stars_fills_between_its_notches_by_the_points_between_their_targets()
    {
        Run.StartInTown();
        WorkUntilClosingTime(TargetOf(1) + 5);
        List<Image> bars = [];
        // Adds a bar of its own to each group before the stars show, and fixed notches, so that
        // the expected filling can be calculated.
        Run.Host.Scenes.SceneLoaded += (scene, _) => scene.FindAll<OutroStarsGroup>(withInactive: true).ForEach(group =>
        {
            bars.Add(group.m_ProgressBarFill = group.SceneObject.AddComponent<Image>());
            group.m_NotchPercentages = [0.4f, 0.7f, 1];
        });

        Run.Await("Stars/Tap to continue");

        // Several groups may have got a bar, but exactly one of them may be in use.
        var bar = bars.Single(static bar => bar.SceneObject.IsActiveInTree);
        // One star was reached with 5 points to spare, so the bar stands between 0.4 and 0.7. With
        // targets of 100 and 200 it would be 0.4 + 0.3 * 5 / 100 = 0.415.
        Assert.Equal(0.4 + 0.3 * 5 / (TargetOf(2) - TargetOf(1)), bar.FillAmount, 0.001);
        Assert.Equal(1, NewStars);
    }

    [Theory]
    [InlineData(Mishap.AnswerLost)]
    [InlineData(Mishap.ServerGone)]
    [InlineData(Mishap.ClosedInOutro)]
    public void Whenever_the_window_closes_after_a_shift_the_player_has_what_he_earned_once(Mishap mishap)
    {
        Run.StartInTown();
        var coins = TargetOf(2);
        WorkUntilClosingTime(coins);
        // Prepared after closing time and before the result is sent, as only that report is to be
        // hit.
        if (mishap == Mishap.AnswerLost)
            BadLine.LoseNextReportAnswer();
        else if (mishap == Mishap.ServerGone)
            Run.StopServer();
        // Either the failure has been shown or the first star has landed; in both cases the window
        // is then closed.
        Run.Until(() => HttpUtils.IsErrorDisplayed || NewStars > 0, 90);

        // The first start shows that the earnings arrive, the second that they are not added
        // again.
        for (var start = 0; start < 2; start++)
        {
            Run.Restart(secondsLater: 60);
            Run.StartInTown();
            Assert.Equal((100 + coins, 30, 2), Counters);
            // A repeated report must not count as a second attempt at the level.
            Assert.Equal(1, Player.GetLevelProgress(1, 1, 1)!.numAttempts);
        }
    }

    /// <summary>
    /// Stars count from 1 and the conditions from 0, so TargetOf(2) reads the entry with index 1.
    /// Levels are those of the path 1-1; an unknown level or a star without a condition throws.
    /// </summary>
    private static int TargetOf(int stars, int level = 1) =>
        StaticConfigController.Instance.GetLevelById(new LevelPath(1, 1, level))!.winConditions[stars - 1].target;

    /// <summary>
    /// NumberStyles.Number lets the group separator of the current culture pass, as larger amounts
    /// may be written like 1,250.
    /// </summary>
    private int Counter(string name) => int.Parse(Run.Text($"{Run.TopScene}/{name}/Chip"), NumberStyles.Number);

    /// <summary>
    /// Which of the two buttons ends the rewards depends on the level, so either will do.
    /// </summary>
    private void AwaitRewards() => Run.Until(() => Run.Sees("Rewards/Tap to continue") || Run.Sees("Rewards/Next"));

    /// <summary>
    /// Half the size of the safe area is its middle, away from buttons at the edge.
    /// </summary>
    private void TapAnywhere() => Run.Tap(Run.Host.Display.SafeArea.Size / 2);

    private void PlayFirstLevel(int coins)
    {
        WorkUntilClosingTime(coins);
        Run.AwaitScene(Outro);
    }

    /// <summary>
    /// Uses made-up coins and marks all parties as served; the server limits the payment to what they could leave.
    /// </summary>
    private void WorkUntilClosingTime(int coins, int level = 1)
    {
        Run.EnterLevel(level);
        Run.BeginShift();
        // The statistics are changed only when the shift is really running.
        Run.Until(() => !Game.isPaused);
        Stats.coinsCollected = coins;
        // Hands the changed component in again, so that the new coins count as a replacement and
        // not just as a field that has changed silently.
        LevelStatsUtils.ReplaceLevelStats(LevelStatsUtils.LevelStatsEntity!, Stats);
        // Lets the shift run to its own end and returns during the delay before the outro, which
        // leaves callers time to prepare what the outro will meet.
        Run.Until(() => Game.hasLevelEndDelay, 600);
        // Party indexes start at 0: with 6 parties the last index is 5 and those served are 0 to
        // 5.
        Stats.partyIndexReached = LevelStateUtils.NumParties - 1;
        Stats.servedPartyIndexes = [.. Enumerable.Range(0, LevelStateUtils.NumParties)];
    }
}

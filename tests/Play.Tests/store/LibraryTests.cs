/*
 * Checks how hearts get from a shift into the guest library and what they pay for there: guest
 * levels, clothes, and stamps on loyalty cards. Tests reach a screen from the town by taps, or
 * directly through a Stop, which also names the player it needs. They compare the texts and marks
 * on the screen with the guest's data. Guest and Coins are read anew at each use, so a test copies
 * their values before it taps. Some tests change the player's data after the start, but before the
 * screen that shows it is opened.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests rewards for guests' hearts: levels and gifts in the library, and loyalty cards.</summary>
public sealed class LibraryTests : PlayTest
{
    /// <summary>
    /// Guest id, which also appears in the names of scene objects, such as character_1 in the
    /// store.
    /// </summary>
    private const int Odette = 1;

    /// <summary>
    /// Looked up at each read, so a wait on a level or skin sees the present state even if the
    /// record was exchanged meanwhile.
    /// </summary>
    private static CharacterData Guest => CharacterDataUtils.GetCharacterData(Odette)!;

    private static int Coins => Player.GetCurrencyBalance(1);

    [Fact]
    public void The_hearts_of_a_shift_fly_up_at_its_end_and_are_in_the_library()
    {
        Options = Options with { Player = "first" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 2, 1));
        // Played out in full, where other tests cut the shift short with EndShift, so that the
        // hearts come from guests who were served.
        new Waiter(Run, Pace.Quick).PlayShift();
        Run.Await("Stars/Tap to continue");
        Run.Wait(1.5);
        Picture("library-outro-0");
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        Run.Until(() => Run.Texts().Any(IsHeart), what: "the hearts");
        Run.Wait(0.5);
        Picture("library-outro");
        // Keeps the part before the first space, so "+3 hearts" would give "+3". Both lists are
        // sorted as text, since the hearts may fly up in another order than that of the guest ids.
        var earned = Run.Texts().Where(IsHeart).Select(static text => text.Split(' ')[0]).Order().ToArray();

        Run.GoThroughOutro();
        CloseTasks();
        // OfType drops the ids that have no guest. The query runs again whenever it is read, so it
        // follows the present hearts.
        var known = Enumerable.Range(1, 12).Select(CharacterDataUtils.GetCharacterData)
            .OfType<CharacterData>().Where(static guest => guest.Hearts > 0);
        // A guest's whole stock is compared with what this shift earned, which works only with a
        // player whose guests had no hearts before.
        Assert.Equal(earned, known.Select(static guest => $"+{guest.Hearts}").Order());
        Run.Tap("icon-guests");
        Run.AwaitScene("CharacterLibrary");
        Run.Wait(1);
        Picture("library-new");
        // The first guest level takes 40 hearts. The bar stops at 40/40 and the rest stands behind
        // the plus: 45 hearts read "+5". The shift must therefore bring Odette at least 40.
        Assert.Contains($"40/40 <sprite name=\"check\">  +{Guest.Hearts - 40}", Run.Texts());
        var stranger = known.First(static guest => guest.Hearts < 40);
        Run.Tap($"horizontal_scroller_character_{stranger.id}_button");
        // A muted button still takes the tap. Instead of raising the guest it opens a scene that
        // names the missing hearts, for example 28 for a guest with 12.
        Assert.True(Run.Await("LevelUpButton").GetComponent<ButtonLook>()!.IsMuted);
        Run.Tap("LevelUpButton");
        Run.AwaitScene("InsufficientHearts");
        Assert.Contains($"{40 - stranger.Hearts}", Run.Texts());
        Run.Press(Key.Escape);
        Run.AwaitScene("CharacterLibrary");
        // Juno has not been a guest yet.
        Assert.True(Run.Sees("horizontal_scroller_character_9_button"));
        Run.Tap("horizontal_scroller_character_9_button");
        Run.Wait(0.5);
        Assert.Contains("Granny Odette", Run.Texts());
        Assert.Contains("Juno hasn’t eaten here yet.", Run.Texts());

        // Takes any text with a leading plus for hearts, so it suits only a screen where nothing
        // else is written that way.
        static bool IsHeart(string text) => text.StartsWith('+');
    }

    [Fact]
    public void A_journal_is_unread_until_it_is_opened_and_locked_clothes_say_how_to_get_them()
    {
        // The first number is a guest id. The others are places among Finn's locked clothes,
        // counted from one, hence the minus one when a slot is picked from the list.
        const int finn = 5, sunday = 1, lantern = 2, sailor = 3;
        // A week with lantern nights.
        Options = Options with
        {
            Player = "pizzeria", Time = new DrivenTime(new DateTimeOffset(2026, 6, 15, 9, 0, 0, TimeSpan.Zero)),
        };
        Run.StartInTown();
        Run.Tap("icon-guests");
        Run.AwaitScene("CharacterLibrary");
        Run.Wait(1);
        Assert.True(Run.Sees("JournalTab/News"));
        Run.Tap("JournalTab/Touch");
        Run.Wait(0.5);
        Assert.False(Run.Sees("JournalTab/News"));
        Run.Tap($"horizontal_scroller_character_{finn}_button");
        Run.Wait(1);
        // The mark is kept for each guest: reading the journal of the guest shown first must not
        // mark Finn's as read.
        Assert.True(Run.Sees("JournalTab/News"));

        Assert.False(Run.Sees("Countdown/Timer"));
        var clothes = Run.FindAll("SkinSlotLocked");
        Run.Tap(clothes[sunday - 1]);
        Run.Wait(0.5);
        Assert.Contains("Your gift at guest level 4.", Run.Texts());
        // The order matters. The lantern clothes bring up the countdown, and the sailor clothes
        // after them must make it go away again.
        foreach (var (slot, tip) in new[] { (lantern, "lantern-night"), (sailor, "regatta-prize") })
        {
            Run.Tap(clothes[slot - 1]);
            Run.Wait(1);
            Picture($"library-{tip}");
            // The tip is looked up by its key, so the test holds when the wording changes, but
            // fails when the slot shows another tip.
            Assert.Contains(
                StringManager.Instance.GetString($"{NewCharacterLibrarySkinsGroup.kSkinUnlockTipStringKeyPrefix}{tip}"),
                Run.Texts());
            Assert.Equal(slot == lantern, Run.Sees("Countdown/Timer"));
        }
    }

    [Fact]
    public void Only_guests_who_collect_hearts_have_room_for_them_in_the_overview()
    {
        const string bruno = "Bruno";
        Options = Options with { Player = "all" };
        Stop.Find("CharacterLibrary.All")!.Open(Run);
        var slots = Runtime.Scenes.FindAll<NewCharacterLibrarySlot>().FindAll(static slot => slot.m_Tray != null);
        // Without this check the next one would also pass if Bruno had no slot at all.
        Assert.Contains(slots, static slot => slot.m_NameText.Text == bruno);
        // Checks both directions: Bruno's tray must be hidden, and that of each other guest with a
        // tray must be shown.
        Assert.All(slots, static slot => Assert.Equal(slot.m_NameText.Text != bruno, slot.m_Tray!.IsActive));
    }

    [Fact]
    public void A_new_collection_is_announced_until_it_was_seen()
    {
        var stop = Stop.Find("CharacterLibrary.Collections")!;
        Options = Options with { Player = stop.Player };
        Run.StartInTown();
        Run.Until(IsAnnounced);
        stop.Open(Run);
        Run.Settle();
        Assert.False(IsAnnounced());
        Run.Restart();
        Run.StartInTown();
        // Waits until the collections are loaded again, and a little longer. Otherwise the mark
        // could be missing only because nothing had been able to set it yet.
        Run.Until(static () => CollectionUtils.DoesCollectionDataExist());
        Run.Wait(2);
        Assert.False(IsAnnounced());

        // The mark is a number in the preferences; anything above zero counts as an announcement.
        static bool IsAnnounced() => Runtime.Preferences.GetInteger(CollectionUtils.NewCharacterCollectionsKey) > 0;
    }

    [Fact]
    public void The_odds_of_a_collection_name_its_guests()
    {
        var stop = Stop.Find("CharacterLibrary.Collections")!;
        Options = Options with { Player = stop.Player };
        stop.Open(Run);
        Run.Tap("Play");
        Run.AwaitScene("CollectionsPinataScene");
        Run.Wait(1);
        Picture("guests-fish");
        Run.Tap("What is inside?");
        Run.Wait(0.5);
        Picture("guests-odds");
        // The first set must be contained in the second, so other texts on the screen do no harm.
        // In a set, a percentage that is written several times counts once.
        Assert.Superset(new HashSet<string> { "Clothes for Granny Odette", "Clothes for Milo", "Clothes for Victor", "11.1%" }, Run.Texts().ToHashSet());
    }

    [Fact]
    public void At_the_fourth_level_she_wears_her_Sunday_best_wherever_she_appears()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Tap("icon-guests");
        Run.AwaitScene("CharacterLibrary");
        // Copied before the first rise, because the sum at the end is checked against these
        // values.
        var (hearts, coins) = (Guest.Hearts, Coins);
        Assert.True(hearts > 40);
        Assert.Contains($"40/40 <sprite name=\"check\">  +{hearts - 40}", Run.Texts());
        // Rises from level 1 to 4 in three steps. Each waits until the library is back on top, as
        // the button cannot be used while the gifts are shown.
        for (var level = 2; level <= 4; level++)
        {
            Run.Tap("LevelUpButton");
            Run.Await("Thanks");
            Run.Wait(1);
            // The completed goal is announced later.
            Assert.False(ProgressToasterController.Instance.IsShowingToaster);
            Picture($"library-level-{level}");
            Run.Tap("Thanks");
            // The gifts were shown, and need no further click.
            Run.AwaitScene("CharacterLibrary");
            Run.Wait(1);
        }
        Picture("library-dressed");
        // The three rises cost 410 hearts, 40 of them for the first, and leave the player 700
        // coins poorer.
        Assert.Equal((4, hearts - 410, coins - 700), (Guest.Level, Guest.Hearts, Coins));
        // The new clothes are worn without a tap, so the present skin is the Sunday best. The
        // usual one is learned by tapping the first slot.
        var best = Guest.CurrentSkinId;
        Run.Tap(Run.FindAll("SkinSlot")[0]);
        Run.Until(() => Guest.CurrentSkinId != best);
        var usual = Guest.CurrentSkinId;
        Run.Wait(1);
        Run.Tap(Run.FindAll("SkinSlot")[1]);
        Run.Until(() => Guest.CurrentSkinId == best);
        Run.Wait(1);
        // As a card of the collections does.
        CharacterHttpController.Instance.IssueEquipSkinRequest(Odette, usual, null);
        // This change did not come from a tap on a slot, yet the library must follow it: the first
        // slot is selected and the second is not.
        Run.Until(() => Guest.CurrentSkinId == usual);
        Assert.Equal([true, false], Run.FindAll("SkinSlot").Select(
            static slot => slot.FindBelow<UISingleTab>(withInactive: true)!.m_SelectedState!.IsActive));
        // Puts the best clothes on again, since the town, the talk and the diner are to show them.
        Run.Tap(Run.FindAll("SkinSlot")[1]);
        Run.Until(() => Guest.CurrentSkinId == best);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        Picture("library-town");
        Run.Do("talk q102");
        Picture("library-talk");
        var speaker = Runtime.Scenes.FindAll<ConversationSpeakerSlot>()[0].Speaker!;
        // Compares the skin that the speaker's skeleton really wears with the look the guest's
        // data asks for.
        Assert.Equal(CharacterDataUtils.GetCurrentLook(Odette), speaker.GetComponent<SkeletonAnimation>()!.Skeleton!.Skin!.Name);
        Run.Tap("Skip");
        Run.AwaitScene("Map");
        Run.Wait(2);
        Assert.NotEqual(MusicManager.MusicState.MapGlobalStore, MusicManager.Instance.CurrentMusicState);
        Run.EnterLevel(new LevelPath(1, 1, 3));
        Run.BeginShift();
        Run.Wait(12);
        Picture("library-diner");
    }

    /// <summary>
    /// The two times fall at different moments after the tap on Thanks, while the gifts are still
    /// on their way.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(0.9)]
    public void A_click_on_the_diary_counts_while_the_gifts_of_a_new_level_fly_away(double seconds)
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Tap("icon-guests");
        Run.AwaitScene("CharacterLibrary");
        // The place is noted while the tab lies open. The later tap goes to that point without
        // looking for the tab, so anything left above it would swallow the click.
        var diary = Run.PlaceOf(Run.Await("JournalTab/Touch"));
        Run.Tap("LevelUpButton");
        Run.Await("Thanks");
        Run.Wait(1);
        Run.Tap("Thanks");
        Run.Wait(seconds);
        Run.Tap(diary);
        // The short limit makes a lost click fail, as nothing repeats it.
        Run.Until(() => Run.Sees("Journal page"), 2);
    }

    /// <summary>Nobody should pay for a guest level that opens no stamp yet.</summary>
    [Fact]
    public void A_stamp_that_comes_with_a_later_level_is_locked_whatever_level_the_guest_has()
    {
        const int pizzeria = 2, stamps = 3;
        Options = Options with { Player = "2-2-3" };
        Run.StartInTown();
        // Gives a guest of level 1 three stamps in the pizzeria. This has to happen before the
        // library opens and reads the record.
        PlayerDataController.Instance.GetVenueProgress(pizzeria)!.characterLoyalty[Odette] = new(Odette, stamps);
        Run.Tap("icon-guests");
        Run.AwaitScene("CharacterLibrary");
        Run.Wait(1);
        Picture("library-locked-stamp");
        Assert.Equal(1, Guest.Level);
        // The bar is recognised by its exactly three completed stamps, so no other venue of this
        // player may have the same number.
        var bar = Run.Host.Scenes.FindAll<NewCharacterLibraryLoyaltyProgressBar>()
            .Find(static bar => bar.m_UpgradeCompleteStamps.Count(static stamp => stamp.IsActive) == stamps)!;
        // Stamps are counted from zero here, so index 3 is the fourth, the next one to get. It
        // must carry the lock of progress, while no stamp on the bar carries the one for hearts.
        Assert.True(bar.m_ProgressionLockedStamps[stamps].IsActive);
        Assert.DoesNotContain(bar.m_HeartsLockedStamps, static stamp => stamp.IsActive);
    }

    [Fact]
    public void A_locked_loyalty_card_says_whose_hearts_it_needs()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Tap("icon-guests");
        Run.AwaitScene("CharacterLibrary");
        Run.Wait(1);

        Run.Tap("Locked");

        Run.Await("Close tips");
        // Venue and count are one text with a line break, so they must stand together on the same
        // tip.
        Assert.Contains("<b>The Bakery</b>\n0 of 60 hearts in this restaurant", Run.Texts());
    }

    [Fact]
    public void A_stamp_needs_a_guest_of_its_level_and_lets_him_leave_another_heart_in_that_venue()
    {
        Options = Options with { Player = "1-4-5" };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.Tap("To the store");
        Run.AwaitScene("VenueStore");
        Run.Wait(1);
        // The guests lie below the stations, so the wheel is turned over a station's cell to bring
        // them into view.
        Run.Wheel(Run.PlaceOf(Run.Await("VenueStoreRegularCell-station_10_store_button")), -30);
        Run.Wait(1);
        Picture("library-store");
        Run.Tap("VenueStoreRegularCell-character_1_store_button");
        Run.Wait(1);
        Picture("library-store-back");
        Run.Tap("LevelUpButton");
        Run.Await("Thanks");
        Run.Wait(1);
        Picture("library-store-level");
        Run.Tap("Thanks");
        Run.AwaitScene("VenueStore");
        Run.Wait(1);
        Picture("library-store-ready");
        // The new level has made the stamp available, which the arrow on the cell announces.
        Assert.True(Run.Await("VenueStoreRegularCell-character_1_store_button")
            .FindAbove<VenueStoreRegularCell>()!.m_UpgradeArrow.IsActive);
        // The card comes back by itself. A click waits for the server, and a second one buys no other stamp.
        var (button, stamps) = (Run.PlaceOf(Run.Await("Buy stamp")), LoyaltyUtils.GetLevel(Odette, 1));
        // The answer is held back so that both taps arrive before it. One stamp more, not two,
        // shows that the second tap bought nothing.
        KeepServerBusy(5);
        Run.Tap(button);
        Run.Tap(button);
        // The card closes by itself. Somebody who is about to close it stays in the store.
        Run.Until(() => !Run.Sees("Close card"), what: "the end of the card");
        Run.Press(Key.Escape);
        // Gives a late Escape time to leave the store and a second purchase time to arrive, before
        // both are ruled out.
        Run.Wait(2);
        Assert.Equal(stamps + 1, LoyaltyUtils.GetLevel(Odette, 1));
        Assert.Equal("VenueStore", Run.TopScene);
        Picture("library-store-stamp");
    }

    [Fact]
    public void A_guest_who_can_rise_is_offered_it_where_the_loyalty_card_is_not_full()
    {
        const string cell = "VenueStoreRegularCell-character_1_store_button";
        Options = Options with { Player = "2-2-3" };
        Run.StartInTown();
        // Cleared before the store opens, so that the card has no hearts from any venue to show
        // and only the guest level is on offer.
        Guest.heartsEarnedInVenue = [];
        ShowGuestsInStore();
        var shown = Run.Await(cell).FindAbove<VenueStoreRegularCell>()!;
        Assert.EndsWith("Guest level 2", shown.m_UnlockLabel.Text);
        Assert.False(shown.upgradeProgressFrame.SceneObject.IsActive);
        Picture("library-store-guests");
        Run.Tap(cell);
        Run.Wait(1);
        Picture("library-store-guest");
        // The rise opens no stamp here, so the card may not promise one. Nor is there another side
        // to turn back to.
        Assert.DoesNotContain("Also opens the next stamp, for more hearts per visit.", Run.Texts());
        Assert.False(Run.Sees("Turn back"));
        Run.Tap("LevelUpButton");
        Run.Tap("Thanks");
        Run.Wait(1);
        Assert.Equal(2, Guest.Level);
        // The test closes nothing itself: after the thanks, the card must be gone.
        Assert.False(Run.Sees("Close card"));
    }

    [Fact]
    public void A_stamp_that_waits_for_a_guest_level_says_how_many_hearts_the_level_takes()
    {
        const string cell = "VenueStoreRegularCell-character_1_store_button";
        Options = Options with { Player = "2-2-3" };
        Run.StartInTown();
        // Of the 40 hearts for level 2, 12 are there, so the hint must speak of 28 more. Set
        // before the store opens, like the change in the test above.
        Guest.Hearts = 12;
        ShowGuestsInStore();
        Assert.Equal("at guest level 2", Run.Await(cell).FindAbove<VenueStoreRegularCell>()!.m_UnlockLabel.Text);
        // Only points at the cell and does not click, since the hint belongs to hovering. If none
        // is shown, the text is null and the check fails.
        Run.Point(Run.PlaceOf(Run.Await(cell)));
        Run.Wait(1);
        Assert.StartsWith("28 more ", HoverHints.Instance.Shown?.Text);
    }

    /// <summary>Opens the upgrades before the next level, and scrolls down to the guests.</summary>
    private void ShowGuestsInStore()
    {
        Run.Tap("PlayButton/Play");
        Run.Tap("To the store");
        Run.AwaitScene("VenueStore");
        Run.Wait(1);
        // The wheel is turned over the first cell so that it moves the list which holds it.
        Run.Wheel(Run.PlaceOf(Runtime.Scenes.FindAll<VenueStoreRegularCell>()[0].SceneObject), -30);
        Run.Wait(1);
    }
}

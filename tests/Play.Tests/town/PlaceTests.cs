/*
 * Builds and restyles places in town through the taps a player would make, and checks the place's
 * state, what was paid and what outlasts a restart. A tap on a marker or a long press opens the
 * selection screen, Pick tries a look there, and Confirm buys it and waits until the screen is
 * gone; Choose joins the marker and Pick. StateOf, Stars and Coins read the game at each call, so
 * a test has to save the old balance before it acts.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests building and restyling places in town.</summary>
public sealed class PlaceTests : PlayTest
{
    private const string Terrace = "diner_terrace";
    private const string Screen = "MapGroupSelect";

    private static int Stars => Player.GetCurrencyBalance(7);

    private static int Coins => Player.GetCurrencyBalance(1);

    [Fact]
    public void A_heap_of_crates_stays_one_until_the_first_win()
    {
        Run.StartInTown();

        Hold(Terrace);
        Run.Wait(1);

        Assert.False(ShowsMarker(Terrace));
        Assert.Equal(("Map", "default"), (Run.TopScene, StateOf(Terrace)));
    }

    [Fact]
    public void Two_places_never_explain_themselves_at_once()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(1);
        foreach (var place in new[] { "fountain", Terrace })
        {
            Run.Tap(place);
            Run.Wait(0.5);
            // On the second pass the fountain's bubble has to be gone within half a second of the
            // tap on the terrace, or there would be two.
            Assert.Single(Runtime.Scenes.FindAll<MapSpeechBubble>());
        }
    }

    [Fact]
    public void Looks_can_be_tried_and_left_or_bought_once_and_changed_by_holding()
    {
        Options = Options with { Player = "1-1-2", HasStory = true };
        Run.StartInTown();
        var (stars, coins) = (Stars, Coins);

        Choose(Terrace, "teal");
        // Picking alone already changes the state, before anything is paid. Cancel must therefore
        // put back "default" and leave the stars as they were.
        Assert.Equal("teal", StateOf(Terrace));
        Run.Tap("Cancel");
        Run.AwaitScene("Map");
        Assert.Equal(("default", stars), (StateOf(Terrace), Stars));

        Choose(Terrace, "coral");
        Confirm();
        Assert.Equal(("coral", stars - 1), (StateOf(Terrace), Stars));
        Assert.False(ShowsMarker(Terrace));
        GoThroughStory();
        // The story just gone through ends with a reward, and the expected balance is raised by
        // its 100 coins.
        coins += 100;

        Hold(Terrace);
        Pick("butter");
        Confirm();
        Hold(Terrace);
        Pick("coral");
        Confirm();
        // The two changes made by holding cost 50 coins together and no further star.
        Assert.Equal(("coral", stars - 1, coins - 50), (StateOf(Terrace), Stars, Coins));
        // The restaurants are in view again.
        var camera = MapSceneManager.Instance.mapInput!.Transform.Position;
        Assert.Equal(MapVenueButton.Find(1)!.zoomToCenter, camera.AsVector2());

        Run.Restart();
        Run.StartInTown();
        Assert.Equal("coral", StateOf(Terrace));
    }

    [Fact]
    public void A_look_that_needs_a_guests_level_is_hidden_until_guests_have_levels()
    {
        Options = Options with { Player = "1-1-9" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap("ProgressModal/Quests");
        Run.Tap("quest_141_Large Action Button");
        Run.AwaitScene(Screen);
        // Waits for the button of another look first, so that the missing one is really hidden and
        // not just late.
        Run.Await("octopus_mapgroupselect_button");
        Assert.False(Run.Sees("diner_mapgroupselect_button"));
    }

    [Fact]
    public void A_look_that_needs_a_guests_level_leads_to_the_guest_and_is_for_sale_afterwards()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap("ProgressModal/Quests");
        Run.Tap("quest_141_Large Action Button");
        Run.AwaitScene(Screen);
        Pick("diner");
        Run.Tap($"{Screen}/Guests");
        Run.AwaitScene("CharacterLibrary");
        Assert.Equal("Milo", Runtime.Scenes.FindAll<NewCharacterLibrary>()[0].m_SelectedCharacterName.Text);

        Run.Tap("LevelUpButton");
        Run.Tap("Thanks");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Until(() => Run.TopScene == Screen);
        Run.Settle();
        // The screen was open all the time below the library, so it has to take note of the new
        // level by itself. Once the way to the guests is gone, Confirm buys the look picked
        // before.
        Assert.False(Run.Sees($"{Screen}/Guests"));
        Confirm();
        Assert.Equal("diner", StateOf("sandcastle"));
    }

    [Fact]
    public void Whoever_lacks_stars_is_told_how_many_and_led_to_a_level()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        // Takes away the whole balance, so the player has zero stars whatever the level has
        // brought. What is missing is then the full price, and a 3 must appear in the texts below.
        Player.ChangeQuantity(AwardableItemType.Currency, 7, -Stars);
        Choose("paving", "shell");

        Run.Tap("Confirm");
        Run.AwaitScene("NotEnoughStars");
        Run.Settle();

        Assert.Equal("default", StateOf("paving"));
        Assert.Contains(Run.Texts(), text => text.Contains('3'));
        Assert.False(SceneManager.Instance.IsSceneInStack(Screen));
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Settle();
        // Both have to be released again: disabled input or a paused queue would leave the player
        // on a map that does not go on.
        Assert.False(MapSceneManager.Instance.GetIsMapInputDisabled() || MapContentQueue.Instance!.IsPaused);
    }

    [Fact]
    public void A_lost_answer_costs_the_price_once()
    {
        Options = Options with { Player = "1-1-2" };
        Run.StartInTown();
        var stars = Stars;
        Choose(Terrace, "coral");

        // Set up directly before Confirm, so that the answer lost is the one to the purchase. The
        // game must then offer Retry without charging a second star.
        BadLine.LoseNextAnswer<MapUpdateRequest>();
        Run.Tap("Confirm");
        Run.Tap("Retry", 60);
        Run.Until(() => !SceneManager.Instance.IsSceneInStack(Screen));
        CloseTasks(quietSeconds: 7);
        Run.Until(() => StateOf(Terrace) == "coral" && Stars == stars - 1);

        // The restart shows whether the look and the single payment were really kept, and not just
        // shown in the running game.
        Run.Restart();
        Run.StartInTown();
        Assert.Equal(("coral", stars - 1), (StateOf(Terrace), Stars));
        TakeErrors();
    }

    [Fact]
    public void Paving_is_laid_tile_by_tile()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        var ground = Run.Await("Tiles").GetComponent<TileMap>()!;

        Choose("paving", "chequer");
        Run.Wait(0.6);
        // Counted after 0.6 seconds, when at least one of the 80 tiles must still be missing, and
        // again after 2.1 seconds, when all must be there. A floor laid in one go before the first
        // count would fail.
        var laid = CountTiles(ground);
        Run.Wait(1.5);

        Assert.InRange(laid, 0, 79);
        Assert.Equal(80, CountTiles(ground));
        Run.Tap("Cancel");
        Run.AwaitScene("Map");
        Assert.Equal(0, CountTiles(ground));
    }

    [Fact]
    public void A_construction_goes_on_over_a_restart_and_makes_way_at_a_tap()
    {
        Options = Options with { Player = "1-1-9" };
        Run.StartInTown();
        Choose("fountain", "teapot");
        Confirm();
        Assert.Equal("construction", StateOf("fountain"));

        Run.Restart(secondsLater: 5);
        Run.StartInTown();
        Assert.Equal("construction", StateOf("fountain"));
        // The building has to be ready before the tap, and the balloons are the sign of it.
        Run.Until(() => Run.Sees("Balloons"), seconds: 30);
        // Passers-by do not take the tap.
        var scaffold = Run.Await("Scaffold").Transform.Position;
        MapCharacterManager.Instance!.GetActiveCharacters().Find(static one => one.SceneObject.Name == "nell")!
            .Transform.Position = scaffold;
        Run.Tap(Run.PlaceOf(scaffold + new Vector3(0, 0.6f, 0)));
        Run.Until(() => StateOf("fountain") == "teapot", seconds: 10);
        Assert.False(MapManager.IsGroupBuilding(13));
    }

    [Fact]
    public void A_building_that_the_story_waits_for_is_shown_on_the_next_visit_without_a_tap()
    {
        Options = Options with { Player = "1-1-9" };
        Run.StartInTown();
        Choose("fountain", "teapot");
        Confirm();
        Run.Restart(secondsLater: 3600);
        Run.StartInTown();
        // An hour has passed, yet the place still shows the construction. Without a tap it is the
        // start of quests, switched on below, that has to reveal the building.
        Assert.Equal("construction", StateOf("fountain"));

        QuestIntroOutroController.Instance.StartsQuests = true;

        Run.Until(() => StateOf("fountain") == "teapot", seconds: 20);
    }

    [Fact]
    public void Nobody_chooses_another_look_while_a_place_is_being_built()
    {
        Options = Options with { Player = "1-1-9" };
        Run.StartInTown();
        Choose("fountain", "teapot");
        Confirm();
        // Stays null until the callback has run, so the wait below can tell a missing answer from
        // any outcome.
        SuccessFailCancel? result = null;

        // Called by the catalogue and by links.
        MapSceneManager.Instance.BeginMapGroupSelection(
            "fountain", "fish", 0, false, GroupTransition.TransitionSpeed.Short, end => result = end);
        Run.Until(() => result is not null);

        Assert.Equal((SuccessFailCancel.UserCancel, "construction"), (result, StateOf("fountain")));
        Assert.False(SceneManager.Instance.IsSceneInStack(Screen));
    }

    [Fact]
    public void A_pearl_ends_a_construction_at_once()
    {
        Options = Options with { Player = "1-1-9" };
        Run.StartInTown();
        Hold("fountain");
        Pick("fish");
        Confirm();
        // Read after the purchase, so the difference at the end is the price of finishing early
        // alone, one pearl.
        var pearls = Player.GetCurrencyBalance(2);

        Run.Tap("ConstructionDoober");
        Run.AwaitScene("MapConstructionSpeedup");
        Run.Tap("Finish now");
        Run.Until(() => StateOf("fountain") == "fish", seconds: 10);

        Assert.Equal(pearls - 1, Player.GetCurrencyBalance(2));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_quest_of_a_construction_ends_it_for_pearls_or_leads_to_the_store(bool hasPearls)
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        // Pays away exactly the present balance, so zero pearls are left and the quest's button
        // has to lead to the store.
        if (!hasPearls)
            Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, 2, Player.GetCurrencyBalance(2))]);
        Choose("bandstand", "coral");
        Run.Tap("Confirm");
        Run.AwaitScene("Map");

        Run.Tap("Quests");
        Run.Tap("quest_302_Large Action Button");

        if (hasPearls)
        {
            Run.Until(() => StateOf("bandstand") == "coral", seconds: 10);
            return;
        }
        Run.AwaitScene("InsufficientCurrencyStore");
        Picture("town-missing-pearl");
        Assert.NotNull(GlobalStoreManager.Instance.InsufficientCurrencyIcon);
    }

    [Fact]
    public void A_bottle_on_the_shore_pays_once_also_when_the_first_answer_is_lost()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        var coins = Coins;

        Run.Await("Bottle");
        Picture("town-bottle");
        BadLine.LoseNextAnswer<MapSpawnObjectCollectRequest>();
        Run.Tap("Bottle");
        // The bottle must vanish although no answer has come; the wait for the coins follows after
        // Retry.
        Run.Until(() => !Run.Sees("Bottle"));
        Run.Tap("Retry", 60);
        Run.Until(() => Coins == coins + 50);
        Run.Wait(3);
        Assert.False(Run.Sees("MapSpawnObjectCollectNotification"));

        Run.Restart();
        Run.StartInTown();
        Run.Wait(3);
        // A return of the bottle, or a balance of 100 more instead of 50, would mean that the lost
        // request and its repetition were both counted.
        Assert.Equal((false, coins + 50), (Run.Sees("Bottle"), Coins));
        TakeErrors();
    }

    /// <summary>
    /// A place without a state gives empty text, so a comparison fails with a plain message.
    /// </summary>
    private static string StateOf(string place) => MapSceneManager.Instance.GetGroupState(place) ?? "";

    /// <summary>
    /// Awaits the marker's object, which must exist even when the marker is not shown; the renderer
    /// alone decides the answer.
    /// </summary>
    private bool ShowsMarker(string place) => Run.Await($"Marker {place}").GetComponent<SpriteRenderer>()!.IsEnabled;

    /// <summary>
    /// The box is 10 by 8 by 1 cells, which gives the 80 tiles of a finished floor.
    /// </summary>
    private static int CountTiles(TileMap ground) => new TileBox(new(12, -48), new(10, 8, 1)).Cells
        .Count(cell => ground.GetTile(cell) != null);

    /// <summary>
    /// A drag that ends where it began is a long press of 1.2 seconds. Tasks are closed and map
    /// input awaited first, because a press on a covered or disabled map would not reach the place.
    /// </summary>
    private void Hold(string place)
    {
        CloseTasks();
        Run.Until(() => !MapSceneManager.Instance.GetIsMapInputDisabled());
        var spot = Run.PlaceOf(Run.Await(place));
        Run.Drag(spot, spot, seconds: 1.2);
    }

    /// <summary>Closes the first quest's scenes and reward, and the log with the next quest.</summary>
    private void GoThroughStory() => Run.Until(
        () =>
        {
            // Does at most one thing per check and returns false, so the next check sees the
            // result. Nothing is pressed while the game is moving or a story runs. The map alone
            // does not end the wait, since it may show between two scenes: quest 102 must be
            // completed too.
            if (!Run.IsAtRest || SceneManager.Instance.StoryInProgress)
                return false;
            if (Run.TopScene == "Map")
                return QuestManager.Instance.CompletedQuestIds.Contains(102);
            if (Run.TopScene == "RewardsModal")
                Run.Tap(new Vector2(800, 60));
            else
                Run.Press(Key.Escape);
            return false;
        },
        seconds: 60, what: "the end of the first task");

    /// <summary>
    /// Works while the place has a marker. After the first purchase the marker is gone, and Hold
    /// followed by Pick is the way in.
    /// </summary>
    private void Choose(string place, string look)
    {
        Run.Tap($"Marker {place}");
        Pick(look);
    }

    private void Pick(string look)
    {
        Run.AwaitScene(Screen);
        Run.Tap($"{look}_mapgroupselect_button");
    }

    /// <summary>
    /// Waits until the screen has left the stack and is not merely covered by another, then clears
    /// what the purchase set off, so that the next step finds the map free.
    /// </summary>
    private void Confirm()
    {
        Run.Tap("Confirm");
        Run.Until(() => !SceneManager.Instance.IsSceneInStack(Screen));
        CloseTasks(quietSeconds: 7);
    }
}

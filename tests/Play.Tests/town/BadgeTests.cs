/*
 * Starts the town with a prepared player, reads a number or mark on a button, and compares it with
 * the marks in the scene behind that button or with the count a manager returns. Several tests
 * then change the state, by spending, looking or taking a gift, and check that the number follows.
 * CountMarks and Count do the counting for scenes. A number has to be read before its scene is
 * opened, because looking can already lower it.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Compares the numbers on the buttons in town with what is marked behind them.</summary>
public sealed class BadgeTests : PlayTest
{
    [Theory]
    [InlineData("Quests", "ProgressModal")]
    [InlineData("Letters", "InboxModal")]
    public void A_button_in_town_counts_what_is_marked_behind_it(string button, string scene)
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        var number = Run.Text($"{button}/Badge");
        Run.Tap(button);
        Run.AwaitScene(scene);
        Run.Wait(1);
        var marks = CountMarks(scene);
        if (scene == "ProgressModal")
        {
            // The quests are spread over two views, so the marks of the first are counted before
            // the switch and those of the second added. With 2 on the first and 1 on the second,
            // the button has to show 3.
            Run.Tap("ProgressModal/Events");
            Run.Wait(1);
            marks += CountMarks(scene);
        }
        Assert.Equal(number, $"{marks}");
    }

    [Fact]
    public void A_side_quest_counts_and_glows_while_it_leaves_the_stars_for_the_story()
    {
        const int castleOfSand = 141, stars = (int)StaticConfig.CurrencyType.kNeighborhood1Star;
        Options = Options with { Player = "1-2-3" };
        Run.StartInTown();
        var quest = QuestManager.Instance.GetQuestById(castleOfSand);
        // Both sums add up quantities whatever the item of a line is, so the arithmetic below only
        // holds while both prices are in the star currency.
        var price = QuestControllers.GetForQuest(quest).GetCostToComplete(quest)!.Sum(static line => line.quantity);
        var forStory = QuestUtils.FindNextBuildingOfStory().Price.Sum(static line => line.quantity);
        Assert.True(forStory > 0);
        // Leaves exactly the price of the quest plus that of the next story building. With prices
        // of 3 and 5, the balance becomes 8 and the quest counts. The player must start with at
        // least that sum, or the amount to spend would be negative.
        Spend(Player.GetCurrencyBalance(stars) - price - forStory);
        Assert.Equal(1, Count());
        var button = Run.Find("hud-quests")!.GetComponent<Image>()!;
        Run.Until(() => Glow() > 0.1f, 12, "the glow");
        // One star less, 7 in that example, would take from the story, so the count has to drop to
        // 0 and the glow has to stop.
        Spend(1);
        Assert.Equal(0, Count());
        Run.Wait(11);
        Assert.Equal(0, Glow());

        float Glow() => button.Material!.GetNumber("_TintAmount");

        // Lets the count see this one quest only, so other quests of the player cannot change the
        // result.
        int Count() => QuestUtils.DetermineQuestNotificationCount(static quest => quest.id == castleOfSand);

        void Spend(int amount) => Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, stars, amount)]);
    }

    [Fact]
    public void The_guests_are_marked_in_town_until_the_player_has_seen_who_can_reach_a_new_level()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        var isMarked = Run.Sees("Guests/New/icon-upgrade");
        Run.Tap("Guests");
        Run.AwaitScene("CharacterLibrary");
        Run.Wait(1);
        Assert.Equal((true, true), (isMarked, CountMarks("CharacterLibrary") > 0));
        Run.Tap("CharacterLibrary/icon-close");
        Run.AwaitScene("Map");
        Assert.False(Run.Sees("Guests/New/icon-upgrade"));
    }

    [Fact]
    public void The_arrow_of_the_dock_counts_what_waits_behind_it_and_leaves_the_others_in_place()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Wait(0.5);
        // Taken while the row is closed, as the reference for both comparisons below.
        var before = Places();
        Assert.DoesNotContain("Wheels", before.Select(static place => place.Name));
        Assert.NotEqual("0", Run.Text("More/Badge"));

        Run.Tap("Dock/More");
        Run.Wait(0.5);
        Assert.True(Run.Sees("Wheels/Badge"));
        Assert.False(Run.Sees("More/Badge"));
        // Slots that were visible before must keep their order and position, so new ones may only
        // come after them. The slice throws if the open row has fewer slots than the closed one.
        Assert.Equal(before, Places()[..before.Length]);
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(0.5);
        // Opening a scene from the row and coming back must leave the row open, which shows in
        // there still being more slots than at first.
        Assert.True(Places().Length > before.Length, "The row has closed by itself.");

        // Takes the dock's direct children that are active and take part in the layout. Positions
        // are rounded to two decimals so that tiny float differences do not break the equality.
        static (string Name, float X)[] Places() =>
        [
            .. Runtime.Scenes.FindAll<HudDock>().Single().SceneObject.Children
                .Where(static slot => slot.IsActive && slot.GetComponent<LayoutInputs>() is { IsIgnored: false })
                .Select(static slot => (slot.Name, MathF.Round(slot.Transform.Position.X, 2))),
        ];
    }

    [Fact]
    public void A_letter_with_a_video_only_counts_until_the_player_has_seen_it()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        var number = int.Parse(Run.Text("Letters/Badge"));
        Run.Tap("Letters");
        Run.AwaitScene("InboxModal");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        // The inbox was opened but no letter in it, so one fewer is new while the unread count
        // still equals the number first shown on the button.
        Assert.Equal(number - 1, InboxManager.Instance.NumNewMessages());
        Assert.Equal(number, InboxManager.Instance.NumUnreadMessages());
    }

    [Fact]
    public void The_shop_counts_its_gifts_until_they_are_taken()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        // A daily deal and a free piñata.
        Assert.Equal("2", Run.Text("Shop/Badge"));
        Run.Tap("Shop/icon-shop");
        Run.AwaitScene("GlobalStore");
        Run.Wait(1);
        Run.Tap("GlobalStore/Free");
        Run.Wait(3);

        // Taking the free one leaves one of the two gifts.
        Assert.Equal(1, GlobalStoreManager.Instance.CountGifts());
    }

    [Fact]
    public void A_free_piñata_is_marked_as_soon_as_it_is_won()
    {
        const int captainNell = 3001;
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        // Sets the stored count to 0 first, so that the mark checked below does not rest on a
        // value from before the reward.
        Runtime.Preferences.SetInteger(CollectionUtils.FreeAvatarRollsKey, 0);
        Player.AddRewardsToInventory([new ItemQuantity(AwardableItemType.CollectionRoll, captainNell, 1)]);
        Assert.True(Runtime.Scenes.Find<AvatarMapButtonEnabler>()!.m_FreeCollectionsImage.SceneObject.IsActiveInTree);
    }

    /// <summary>
    /// A scene name other than the first two falls through to the letters, so a new scene needs its
    /// own case here.
    /// </summary>
    private static int CountMarks(string scene) => scene switch
    {
        "ProgressModal" => Count<AQuestSlot>(static slot => slot.m_WaitingBadge),
        "CharacterLibrary" => Count<NewCharacterLibrarySlot>(static slot => slot.m_NewLevelUpMark),
        _ => Count<InboxMessageCell>(static cell => cell.m_NewBadge),
    };

    /// <summary>
    /// Counts a mark only if its parents are active too, so marks in a hidden view are left out.
    /// Without a matching component the result is 0.
    /// </summary>
    private static int Count<T>(Func<T, SceneObject> markOf) where T : Component =>
        Runtime.Scenes.FindAll<T>().Count(found => markOf(found).IsActiveInTree);
}

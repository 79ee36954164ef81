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
            Run.Tap("ProgressModal/Events");
            Run.Wait(1);
            marks += CountMarks(scene);
        }
        Assert.Equal(number, $"{marks}");
    }

    [Fact]
    public void The_guests_are_marked_in_town_while_one_of_them_can_reach_a_new_level()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        var isMarked = Run.Sees("Guests/New/icon-upgrade");
        Run.Tap("Guests");
        Run.AwaitScene("CharacterLibrary");
        Run.Wait(1);
        Assert.Equal(CountMarks("CharacterLibrary") > 0, isMarked);
        Run.Tap("CharacterLibrary/icon-close");
        Run.AwaitScene("Map");
        Assert.Equal(isMarked, Run.Sees("Guests/New/icon-upgrade"));
    }

    [Fact]
    public void Wheels_without_a_free_spin_go_behind_the_arrow_with_the_next_shift()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.Wait(0.2);
        Assert.Equal((true, false), (Run.Sees("Wheels/Badge"), Run.Sees("More/Badge")));
        var place = Assert.Single(Runtime.Scenes.FindAll<GGWMapHudButton>()).SceneObject.GetComponent<LayoutInputs>()!;
        GGWUtils.GetGGWPlayerData()!.gachaWheelSpins.Clear();
        Run.Wait(0.2);
        Assert.False(place.IsIgnored);
        HudDock.Close();
        Run.Wait(0.2);
        Assert.True(place.IsIgnored);

        Run.Tap("Dock/More");
        Run.Wait(0.2);
        Assert.False(place.IsIgnored);
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(0.5);
        Assert.False(place.IsIgnored, "The row has closed by itself.");
    }

    [Fact]
    public void The_shop_counts_its_gifts_until_they_are_taken()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Assert.Equal("1", Run.Text("Shop/Badge"));
        Run.Tap("Shop/icon-shop");
        Run.AwaitScene("GlobalStore");
        Run.Wait(1);
        Run.Tap("GlobalStore/Free");
        Run.Wait(3);

        Assert.Equal(0, GlobalStoreManager.Instance.CountGifts());
    }

    private static int CountMarks(string scene) => scene switch
    {
        "ProgressModal" => Count<AQuestSlot>(static slot => slot.m_WaitingBadge),
        "CharacterLibrary" => Count<NewCharacterLibrarySlot>(static slot => slot.m_NewLevelUpMark),
        _ => Count<InboxMessageCell>(static cell => cell.m_NewBadge),
    };

    private static int Count<T>(Func<T, SceneObject> markOf) where T : Component =>
        Runtime.Scenes.FindAll<T>().Count(found => markOf(found).IsActiveInTree);
}

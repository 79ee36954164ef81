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
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_arrow_of_the_row_counts_the_badges_behind_it(bool areWheelsIntroduced)
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Assert.Single(Runtime.Scenes.FindAll<GGWMapHudButton>()).EnableButton(areWheelsIntroduced);
        Run.Wait(0.2);
        var number = Read("More");
        Run.Tap("Dock/More");
        Run.Wait(0.2);
        Assert.Equal(areWheelsIntroduced, Read("Wheels") > 0);
        // An offer is no news.
        Assert.Equal((Read("Wheels"), 0), (number, Read("Special bundle")));

        int Read(string button) => Run.Sees($"{button}/Badge") ? int.Parse(Run.Text($"{button}/Badge")) : 0;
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

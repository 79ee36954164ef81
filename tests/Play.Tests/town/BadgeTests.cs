using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Compares the numbers on the buttons in town with what is marked behind them.</summary>
public sealed class BadgeTests : PlayTest
{
    [Theory]
    [InlineData("Quests", "ProgressModal")]
    [InlineData("Guests", "CharacterLibrary")]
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

    private static int CountMarks(string scene) => scene switch
    {
        "ProgressModal" => Count<AQuestSlot>(static slot => slot.m_WaitingBadge),
        "CharacterLibrary" => Count<NewCharacterLibrarySlot>(static slot => slot.m_NewLevelUpMark),
        _ => Count<InboxMessageCell>(static cell => cell.m_NewBadge),
    };

    private static int Count<T>(Func<T, SceneObject> markOf) where T : Component =>
        Runtime.Scenes.FindAll<T>().Count(found => markOf(found).IsActiveInTree);
}

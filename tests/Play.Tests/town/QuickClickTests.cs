using Marrowick.Engine;

namespace Marrowick.Play.Tests;

/// <summary>Tests clicks of players who know already where they want to go next.</summary>
public sealed class QuickClickTests : PlayTest
{
    private static readonly string[] s_Buttons =
        ["Quests", "icon-shop", "icon-gear", "PlayButton/Play"];

    [Fact]
    public void A_click_right_after_a_window_closes_opens_the_next()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        var places = s_Buttons.ToDictionary(static button => button, button => Run.PlaceOf(Run.Await(button)));
        var lost = new List<string>();
        foreach (var (first, second) in s_Buttons.Zip(s_Buttons.Skip(1).Append(s_Buttons[0])))
        {
            Run.Tap(first);
            Run.Until(() => Run.TopScene != "Map" && Run.IsAtRest, 20, first);
            Run.Press(Key.Escape);
            Run.Wait(0.3);
            Run.Tap(places[second]);
            for (var i = 0; i < 40 && Run.TopScene == "Map"; i++)
                Run.Wait(0.1);
            if (Run.TopScene == "Map")
                lost.Add($"{first} - {second}");
            else
                Run.Until(() => Run.IsAtRest, 20, second);
            if (Run.TopScene != "Map")
                Run.Press(Key.Escape);
            Run.Until(() => Run.TopScene == "Map" && Run.IsAtRest, 20, "the town");
            Run.Wait(2);
        }
        Assert.Empty(lost);
    }
}

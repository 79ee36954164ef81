using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class NewsTests : PlayTest
{
    /// <summary>Free Shifts begin with the tenth level; a hamper is offered from the third one on.</summary>
    [Fact]
    public void A_return_to_town_shows_one_window_of_each_sort_and_each_once_a_day()
    {
        Options = Options with { Player = "1-1-10", HasNews = true };
        Run.StartInTown();
        Assert.Equal(["IapModal"], CloseWindows());

        Run.EnterLevel(new LevelPath(1, 1, 10));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Assert.Equal(["TotemModal"], CloseWindows());

        Run.Restart();
        Run.StartInTown();
        Assert.Empty(CloseWindows());
    }

    /// <summary>Windows in order of appearance. The quest log belongs to the story and does not count.</summary>
    private List<string> CloseWindows()
    {
        var closed = new List<string>();
        for (var quiet = 0; quiet < 6; quiet++)
        {
            Run.Wait(0.5);
            if (Run.TopScene is null or "Map" || !Run.IsAtRest)
                continue;
            if (Run.TopScene != ScenePaths.kProgressModal.name)
                closed.Add(Run.TopScene);
            Run.Press(Key.Escape);
            quiet = 0;
        }
        return closed;
    }
}

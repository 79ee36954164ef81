using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Base class of tests that play shifts of the regatta.</summary>
public abstract class RegattaTest : PlayTest
{
    /// <summary>Plays a shift from the town and back, closing the regatta's own window.</summary>
    protected void PlayShift(int level, int stars)
    {
        Run.EnterLevel(new LevelPath(1, 201, level));
        Run.EndShift(stars);
        Run.GoThroughOutro();
        Run.AwaitScene("NIPIntroOutroModal", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }
}

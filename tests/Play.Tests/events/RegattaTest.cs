using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests that play shifts of the regatta.</summary>
public abstract class RegattaTest : PlayTest
{
    /// <summary>From the town and back to it, past the regatta's own window.</summary>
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

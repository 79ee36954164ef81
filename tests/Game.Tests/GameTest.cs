using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

/// <summary>Base class of tests whose engine knows the game's classes and starts as the game does.</summary>
public abstract class GameTest : EngineTest
{
    static GameTest() => TestContent.Write();

    protected override HostOptions Options() => new()
    {
        Assemblies = [typeof(GameScenes).Assembly],
        StartHooks = StartHooks.InOrder,
    };
}

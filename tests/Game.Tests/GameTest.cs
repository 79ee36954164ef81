using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

/// <summary>A test with an engine that knows the game's classes and begins as the game does.</summary>
public abstract class GameTest : EngineTest
{
    static GameTest() => TestContent.Write();

    protected override HostOptions Options() => new()
    {
        Assemblies = [typeof(GameScenes).Assembly],
        StartHooks = StartHooks.InOrder,
    };
}

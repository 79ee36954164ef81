using BenchmarkDotNet.Attributes;
using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.Game.Bench;

/// <summary>
/// Measures a running shift before the first guest arrives. Target: under 0.3 ms for all systems together.
/// </summary>
[MemoryDiagnoser]
public class TreeBench
{
    private GameRun m_Run = null!;

    [GlobalSetup]
    public void Start()
    {
        m_Run = new GameRun();
        m_Run.Start();
        m_Run.EnterLevel(1);
        m_Run.Tap("Begin");
        m_Run.Until(() => Contexts.sharedInstance.game is { isLevelStarted: true, isPaused: false });
        // Time advances, so that all systems that depend on it run, but too slowly for guests to arrive.
        Runtime.Clock.TimeScale = 1e-7f;
        m_Run.Step(2);
    }

    [GlobalCleanup]
    public void End() => m_Run.Dispose();

    [Benchmark]
    public void AllSystems() => GameState.Of<EntitasController>().Update();
}

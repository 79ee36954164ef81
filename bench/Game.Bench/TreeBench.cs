using BenchmarkDotNet.Attributes;
using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.Game.Bench;

/// <summary>
/// A running shift before the first guest has come. The aim for all systems together is under 0.3 ms.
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
        // Time passes, so that all who wait for it run; but too slowly for anybody to come in.
        Runtime.Clock.TimeScale = 1e-7f;
        m_Run.Step(2);
    }

    [GlobalCleanup]
    public void End() => m_Run.Dispose();

    [Benchmark]
    public void AllSystems() => GameState.Of<EntitasController>().Update();
}

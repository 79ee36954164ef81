/*
 * Creates 200 objects in both cases, so the two results differ only by the tweens. Tweens decides
 * how many of them get an endless back-and-forth movement, and Frame steps the host once.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>Measures a frame in which 200 objects move, and one in which they stand still.</summary>
[MemoryDiagnoser]
public class TweenBench
{
    private EngineHost m_Host = null!;

    [Params(0, 200)]
    public int Tweens { get; set; }

    [GlobalSetup]
    public void Start()
    {
        m_Host = new EngineHost(new HostOptions());
        for (var i = 0; i < 200; i++)
        {
            var target = SceneObject.Create("target").Transform;
            if (i >= Tweens)
                continue;
            // Durations run from 1 to 2.99, so the tweens do not all turn round in the same frame.
            target.TweenLocalPosition(new Vector3(i, 1, 0), 1 + i * 0.01f).RepeatForever(goesBack: true)
                .WithEase(Ease.OutBack);
        }
    }

    [GlobalCleanup]
    public void End() => m_Host.Dispose();

    [Benchmark]
    public void Frame() => m_Host.Step();
}

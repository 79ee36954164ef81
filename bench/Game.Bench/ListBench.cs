using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowick.Driver;

namespace Marrowick.Game.Bench;

/// <summary>
/// Measures a list of 1,000 rows that scrolls by a third of a row in each frame, back and forth. Target: under 1 ms.
/// </summary>
[MemoryDiagnoser]
public class ListBench
{
    private const float Way = 40;

    private GameRun m_Run = null!;
    private WrappedScrollRect m_List = null!;
    private float m_Place;
    private float m_Step = Way;

    [GlobalSetup]
    public void Start()
    {
        m_Run = new GameRun();
        m_Run.Open("GalleryLists");
        m_Run.Step(10);
        m_List = m_Run.Host.Scenes.Find<WrappedScrollRect>()!;
    }

    [GlobalCleanup]
    public void End() => m_Run.Dispose();

    /// <summary>Work of the list alone.</summary>
    [Benchmark]
    public void Scroll()
    {
        if (m_Place + m_Step < 0 || m_Place + m_Step > m_List.Content!.Size.Y - m_List.Transform.Size.Y)
            m_Step = -m_Step;
        m_Place += m_Step;
        m_List.MoveContentTo(new Vector2(0, m_Place));
    }

    /// <summary>Whole frame of the screen, up to its triangles.</summary>
    [Benchmark]
    public void ScrollAndStep()
    {
        Scroll();
        m_Run.Step();
    }
}

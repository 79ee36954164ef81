using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowick.Driver;

namespace Marrowick.Game.Bench;

/// <summary>
/// A list of 1,000 rows that moves by a third of a row in each frame, back and forth. The aim is under 1 ms.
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

    /// <summary>What the list itself does.</summary>
    [Benchmark]
    public void Scroll()
    {
        if (m_Place + m_Step < 0 || m_Place + m_Step > m_List.Content!.Size.Y - m_List.Transform.Size.Y)
            m_Step = -m_Step;
        m_Place += m_Step;
        m_List.MoveContentTo(new Vector2(0, m_Place));
    }

    /// <summary>The whole frame of that screen, up to the triangles of its picture.</summary>
    [Benchmark]
    public void ScrollAndStep()
    {
        Scroll();
        m_Run.Step();
    }
}

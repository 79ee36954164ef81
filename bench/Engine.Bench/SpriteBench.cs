/*
 * Steps a scene of 3,000 sprites through a window whose Present does nothing, so the measured
 * frame ends without waiting for the drawing. The real Present runs in Wait, after each iteration
 * and outside the measured time. This needs exactly one invocation per iteration; with more,
 * frames would pile up before the wait. End disposes the host before the window it uses.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>
/// Measures a frame with 3,000 sprites of one atlas, half of them moving: sorting, filling buffers, and passing them to
/// OpenGL, which then draws in parallel.
/// </summary>
[MemoryDiagnoser]
[WarmupCount(50), IterationCount(200), InvocationCount(1, 1)]
public class SpriteBench
{
    private const int Sprites = 3000;
    private const int Side = 64;

    private readonly Transform[] m_Moving = new Transform[Sprites / 2];
    private HastyWindow m_Window = null!;
    private EngineHost m_Host = null!;

    [GlobalSetup]
    public void Start()
    {
        m_Window = new HastyWindow();
        m_Host = new EngineHost(new HostOptions { Window = m_Window });
        SceneObject.Create("Camera").AddComponent<Camera>();
        var texture = new Texture(Side, Side, new PackedColour[Side * Side]);
        for (var i = 0; i < Sprites; i++)
        {
            // Cycles through the 64 fields of 8 by 8 in the texture: sprite 75 is in column 3 and
            // row 1, at (24, 8).
            var area = new Rect(i % 8 * 8, i / 8 % 8 * 8, 8, 8);
            var shown = SceneObject.Create("Sprite").AddComponent<SpriteRenderer>();
            shown.Sprite = new Sprite(texture, area, new Vector2(4, 4));
            // Neighbours in creation order get different sorting orders, and each of the 50 orders
            // recurs 60 times, so there is something to sort.
            shown.SortingOrder = i % 50;
            shown.Transform.Position = new Vector3(i % 100 * 0.1f - 5, i / 100 * 0.2f - 3, 0);
            // Even numbers fill the array without gaps: sprite 2998 goes to the last place, 1499.
            if (i % 2 == 0)
                m_Moving[i / 2] = shown.Transform;
        }
    }

    [IterationCleanup]
    public void Wait() => m_Window.Wait();

    [GlobalCleanup]
    public void End()
    {
        m_Host.Dispose();
        m_Window.Dispose();
    }

    [Benchmark]
    public void Frame()
    {
        // The step is so small that even a thousand frames move a sprite by only about 0.1, which
        // keeps the picture alike throughout.
        foreach (var transform in m_Moving)
            transform.LocalPosition += new Vector3(0.0001f, 0, 0);
        m_Host.Step();
    }
}

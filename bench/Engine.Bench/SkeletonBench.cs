/*
 * Advances 40 animation states that share the data of one skeleton. Start drafts the bones and two
 * looping animations, finishes the draft once, and gives each figure its own Skeleton and state.
 * With Mixes set, a second animation is started over the first, and Frame then measures both
 * together. The states keep running from one call of Frame to the next.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>
/// Measures a frame in which 40 figures of 25 bones walk, and one in which they blend into another animation.
/// </summary>
[MemoryDiagnoser]
public class SkeletonBench
{
    private const int Figures = 40;
    private const int Bones = 25;

    private readonly AnimationState[] m_States = new AnimationState[Figures];

    [Params(false, true)]
    public bool Mixes { get; set; }

    [GlobalSetup]
    public void Start()
    {
        var texture = new Texture(1, 1, new PackedColour[1]);
        var draft = new SkeletonDraft();
        for (var i = 0; i < Bones; i++)
        {
            // The bones form a binary tree: bone 24 hangs on bone 11, and only bone 0 has no
            // parent. A parent has a lower number than its children, so it is already in the draft
            // when they name it.
            draft.Bone($"{i}", i == 0 ? "" : $"{(i - 1) / 2}", new Vector2(0.3f, 0.1f));
            draft.Slot($"{i}", $"{i}", new Sprite(texture, new Rect(0, 0, 1, 1), Vector2.Zero));
        }
        var (walk, carry) = (draft.Loop("Walk", 480), draft.Loop("Carry", 480));
        for (var i = 0; i < Bones; i++)
        {
            walk.Turn($"{i}", (0, 0), (120, 20), (240, 0), (360, -20)).Move($"{i}", (0, default), (240, new(0, 0.1f)));
            carry.Turn($"{i}", (0, 40), (120, 60), (240, 40), (360, 30));
        }
        var data = draft.Finish();
        for (var i = 0; i < Figures; i++)
        {
            m_States[i] = new AnimationState(new Skeleton(data));
            m_States[i].SetAnimation(0, "Walk", loop: true);
            // Shifts each figure by a further 0.01, up to 0.39 for the last, so that they are not
            // all at the same point of the walk. This happens before Carry begins, while Walk is
            // the only animation.
            m_States[i].Update(i * 0.01f);
            // The huge duration keeps the blend from finishing during the measurement; otherwise
            // later frames would have only Carry left to compute.
            if (Mixes)
                m_States[i].SetAnimation(0, "Carry", loop: true)!.MixDuration = float.MaxValue;
        }
    }

    [Benchmark]
    public void Frame()
    {
        foreach (var state in m_States)
            state.Update(1 / 30f);
    }
}

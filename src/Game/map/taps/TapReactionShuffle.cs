using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes figures swap places. The one in the middle plays a special animation.</summary>
public sealed class TapReactionShuffle : TapReaction
{
    private const float MoveTime = 1;

    /// <summary>Seconds between the end of the first animation and the start of the second.</summary>
    private const float AnimationPause = 1.5f;

    /// <summary>Distance in world units below which two positions count as the same.</summary>
    private const float SamePlace = 0.05f;

    [Authored] internal SceneObject[] animsObjects = [];

    /// <summary>The first plays once, the second in a loop.</summary>
    [Authored] internal string[] animsToPlay = [];

    private readonly List<(Vector3 Position, SkeletonAnimation? Figure)> m_Starts = [];
    private int m_Moving;

    public override bool CouldStartReaction() => animsObjects.Length > 0;

    public override void StartReaction(Vector2 hitPt)
    {
        if (m_Moving > 0)
            return;
        var free = Enumerable.Range(0, m_Starts.Count).ToList();
        foreach (var (thing, (_, figure)) in animsObjects.Zip(m_Starts))
        {
            if (figure == null)
                continue;
            var place = TakePlace(free, thing.Transform.Position);
            m_Moving++;
            thing.Transform.TweenPosition(m_Starts[place].Position, MoveTime).WithEase(Ease.InOutElastic)
                .OnEnd(() => Arrive(figure, place));
        }
    }

    protected override void Started() => m_Starts.AddRange(animsObjects.Select(
        static thing => (thing.Transform.Position, thing.FindBelow<SkeletonAnimation>())));

    /// <summary>Takes a random free place, preferring one other than the current position.</summary>
    private int TakePlace(List<int> free, Vector3 present)
    {
        var others = free.FindAll(place => Vector3.Distance(m_Starts[place].Position, present) >= SamePlace);
        var choice = others.Count > 0 ? others : free;
        var taken = choice[Runtime.Random.Range(0, choice.Count)];
        free.Remove(taken);
        return taken;
    }

    private void Arrive(SkeletonAnimation figure, int place)
    {
        m_Moving--;
        if (place != m_Starts.Count / 2 || animsToPlay is not [var first, var second, ..])
            return;
        SkeletonUtils.Play(figure, first, animationLoop: false, _ => DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (figure != null)
                SkeletonUtils.Play(figure, second, animationLoop: true, null);
        }, AnimationPause));
    }
}

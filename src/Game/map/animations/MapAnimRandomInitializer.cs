/*
 * Gives the object's Animator, FlashAnimController and Spine figure a random position, and the
 * last two a random speed as well. Randomize runs at the start and again whenever a
 * MapStreamingNode reports loaded data, since the figure may only have its animation then. Frame
 * animations are handled through DelayedCallbackExecutor, as are retries for the figure.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the object's animation at a random time, so that identical objects do not move in sync.</summary>
public sealed class MapAnimRandomInitializer : Component
{
    private const float MinSpeed = 0.8f;
    private const float MaxSpeed = 1.2f;

    [Authored] internal bool randomizeAnimators = true;
    [Authored] internal bool randomizeFlashAnimControllers = true;
    [Authored] internal bool randomizeSpineAnimations = true;

    private MapStreamingNode? m_Node;

    public void Randomize()
    {
        var animator = GetComponent<Animator>();
        if (randomizeAnimators && animator != null)
            animator.SetNormalisedTime(Runtime.Random.Value);
        if (randomizeFlashAnimControllers)
            DelayedCallbackExecutor.Instance.Add(RandomizeFrames);
        if (randomizeSpineAnimations)
            RandomizeSpine();
    }

    /// <summary>Sets a random time. Retries until the figure has an animation.</summary>
    public void RandomizeSpine()
    {
        // A delayed call can arrive after this component was destroyed; the check on this ends the
        // retries then.
        var figure = this == null ? null : GetComponent<SkeletonAnimation>();
        if (figure == null)
            return;
        if (figure.State?.GetCurrent(0) is not { } entry)
        {
            DelayedCallbackExecutor.Instance.Add(RandomizeSpine, 1f);
            return;
        }
        // Track time counts from the start of the played section, so a section from 0.5 to 2.5
        // gets a time between 0 and 2.
        entry.TrackTime = Runtime.Random.Range(0, entry.AnimationEnd - entry.AnimationStart);
        entry.TimeScale = Runtime.Random.Range(MinSpeed, MaxSpeed);
    }

    protected override void Started()
    {
        Randomize();
        m_Node = GetComponent<MapStreamingNode>();
        if (m_Node != null)
            m_Node.OnDataLoaded += OnDataLoaded;
    }

    protected override void Destroyed()
    {
        if (m_Node != null)
            m_Node.OnDataLoaded -= OnDataLoaded;
    }

    private void OnDataLoaded(MapStreamingNode node) => Randomize();

    private void RandomizeFrames()
    {
        var player = this == null ? null : GetComponent<FlashAnimController>();
        if (player == null || !player.IsPlaying || player.Renderer == null)
            return;
        player.Renderer.CurrentFrame = Runtime.Random.Range(player.LabelStartFrame, player.LabelEndFrame);
        // Multiplies the speed already set: 2 becomes 1.6 to 2.4. The Spine track's speed is
        // replaced instead.
        player.TimeScale *= Runtime.Random.Range(MinSpeed, MaxSpeed);
    }
}

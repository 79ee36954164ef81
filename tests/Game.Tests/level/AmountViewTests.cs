/*
 * Checks three parts that turn numbers into something visible. QuantitySequences picks a sequence
 * from the change between two quantities, TimeRemainingAnimationTrigger picks an animator state
 * from the time left, and CameraShaker moves a camera and puts it back. The first two are fed a
 * row of values in order, while the shaker is stepped frame by frame.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests views of amounts and times, and camera shake.</summary>
public sealed class AmountViewTests : LevelTest
{
    [Fact]
    public void Only_a_new_quantity_has_something_to_play()
    {
        var sequences = new QuantitySequences
        {
            initToPositive = ["first"], initToZero = ["empty"], positiveToPositive = ["change"],
            positiveToZero = ["gone"], zeroToPositive = ["filled"],
        };

        // Each call compares with the quantity before it, so the order matters: 0 to 3 is filled,
        // 3 to 3 plays nothing, 3 to 5 is a change, 5 to 0 is gone.
        var played = new[] { 0, 3, 3, 5, 0, 0 }
            .Select(quantity => sequences.UpdateSequence(quantity) ? sequences.currentSequence.Single() : "-");

        Assert.Equal(["empty", "filled", "-", "change", "gone", "-"], played);
    }

    [Fact]
    public void The_state_follows_the_time_that_is_left()
    {
        var clock = SceneObject.Create("Clock");
        var animator = clock.AddComponent<Animator>();
        // One clip serves all three states, since only the name of the current state is read.
        var still = new ClipDraft(clock).Finish(100);
        animator.Data =
            new AnimatorData().AddState("calm", still).AddState("hurry", still).AddState("panic", still);
        var trigger = clock.AddComponent<TimeRemainingAnimationTrigger>();
        (trigger.m_Animator, trigger.m_DefaultAnimationName) = (animator, "calm");
        // A limit includes its own value, so 10 gives hurry. At 2.5 both limits are met and the
        // lower one wins.
        trigger.m_Triggers =
            [new() { TimeRemaining = 10, AnimationName = "hurry" }, new() { TimeRemaining = 3, AnimationName = "panic" }];

        var seen = new List<string>();
        foreach (var time in new[] { 20, 10, 2.5f })
        {
            trigger.UpdateAnimation(time);
            seen.Add(animator.CurrentState()!.Name);
        }

        Assert.Equal(["calm", "hurry", "panic"], seen);
    }

    /// <summary>
    /// A negative hold gives no visible shake, but the end must still be reported and the camera
    /// left in place.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0.5f)]
    [InlineData(0.2f, 0.3f, 0)]
    [InlineData(-1, 0, 0)]
    public void The_camera_trembles_and_is_as_before(float hold, float fadeIn, float fadeOut)
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        var (place, size) = (new Vector3(1, 2, -10), camera.HalfHeight);
        camera.Transform.LocalPosition = place;
        var ended = 0;
        var shaker = camera.SceneObject.AddComponent<CameraShaker>();
        shaker.Init(new CameraShakeInstance(1, 8, hold, fadeIn, fadeOut, camera), () => ended++);
        shaker.Play();

        var farthest = 0f;
        // Sixty frames last two seconds, longer than the longest shake here with 1 + 0.5 seconds.
        for (var i = 0; i < 60; i++)
        {
            Step();
            farthest = Math.Max(farthest, Vector3.Distance(place, camera.Transform.LocalPosition));
            // The depth stays the same in each frame; the shake moves the camera only sideways and
            // up or down.
            Assert.Equal(place.Z, camera.Transform.LocalPosition.Z);
        }

        Assert.Equal((1, place, size), (ended, camera.Transform.LocalPosition, camera.HalfHeight));
        Assert.Equal(hold > 0, farthest > 0.01f);
        // The shaker removes itself when it is done, so the camera can be shaken again by a new
        // one.
        Assert.False(Live.Exists(shaker));
    }
}

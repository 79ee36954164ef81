/*
 * Checks the components that stretch, chain or answer to skeleton animations. The constructor
 * builds one set of three clips, and Show makes figures that share it, so a changed duration or
 * mix can be read from the data itself. Clips are started through SkeletonUtils or a component,
 * and frames then pass until an event or the end of a clip is reached.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class FigureHelperTests : GameTest
{
    private readonly SkeletonData m_Data;

    public FigureHelperTests()
    {
        // Times are given in milliseconds: the clips last 1, 2 and 1 seconds. Wave calls its event
        // after 15 frames and Bow calls a different one after 3.
        var draft = new SkeletonDraft().Bone("body", "").Slot("body", "body");
        draft.Clip("Rise").Last(1000);
        draft.Clip("Wave").Last(2000).Call(500, "hello");
        draft.Clip("Bow").Last(1000).Call(100, "other");
        m_Data = draft.Finish();
    }

    /// <summary>
    /// The row has to fill 6 seconds. With Wave stretched, Rise and Bow keep 1 second each and
    /// leave 6 - 1 - 1 = 4. The places -1 and 3 lie outside the row of three, so Wave keeps its 2
    /// seconds.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 4)]
    [InlineData(-1, 2, 0.15f)]
    [InlineData(3, 2, 0.15f)]
    public void One_animation_fills_the_time_that_the_others_leave(int stretched, float duration, float mix)
    {
        var figure = Show();
        var mixer = figure.SceneObject.AddComponent<SkeletonSequenceMixer>();
        (mixer.m_Skeleton, mixer.m_AnimationSequence) = (figure, ["Rise", "Wave", "Bow"]);
        (mixer.SequenceDuration, mixer.m_StretchDurationIndex) = (6, stretched);

        mixer.StretchAndPlaySequence();

        Assert.Equal((duration, mix), (m_Data.FindClip("Wave")!.Duration, m_Data.GetMix("Rise", "Wave")));
        Assert.Equal("Rise", figure.AnimationName);
    }

    [Fact]
    public void Others_answer_to_the_event_that_they_wait_for()
    {
        var (figure, answering) = (Show(), Show());
        var sign = SceneObject.Create("Sign");
        sign.IsActive = false;
        // Both listeners are drafted so that they know their figure and event name before they
        // enter the scene.
        var activator = SceneObject.Draft("Activator").AddComponent<OnSpineEventActivator>();
        var player = SceneObject.Draft("Player").AddComponent<OnSpineEventSkeletonAnimationPlayer>();
        (player.m_ObservedSkeleton, player.m_ObservedEventName) = (figure, "hello");
        (player.m_ReactingSkeleton, player.m_ReactingAnimationName) = (answering, "Bow");
        player.SceneObject.Enter();
        (activator.m_ObservedSkeleton, activator.m_ObservedEventName, activator.m_ObjectsToActivate) = (figure, "hello", [sign]);
        activator.SceneObject.Enter();

        SkeletonUtils.Play(figure, "Bow", null);
        // Ten frames take Bow past its own event, which has another name and must not wake either
        // listener.
        Step(10);
        Assert.Equal((false, null), (sign.IsActive, answering.AnimationName));
        SkeletonUtils.Play(figure, "Wave", null);
        // Wave calls at half a second, so 20 frames are enough for both answers.
        Step(20);
        Assert.Equal((true, "Bow"), (sign.IsActive, answering.AnimationName));
    }

    [Fact]
    public void A_component_works_only_during_some_animations()
    {
        var figure = Show();
        var target = SceneObject.Create("Lamp").AddComponent<SpriteRenderer>();
        var enabler = figure.SceneObject.AddComponent<OnSkeletonAnimationEnabler>();
        (enabler.m_EnabledTarget, enabler.m_Publisher, enabler.m_StartAnimationNames) = (target, figure, ["Wave"]);
        // No animation has been started yet, and that already counts as one outside the list.
        Step();
        Assert.False(target.IsEnabled);

        foreach (var (name, isOn) in new[] { ("Wave", true), ("Bow", false), ("Wave", true) })
        {
            SkeletonUtils.Play(figure, name, null);
            // No frame passes between the start of an animation and this check, so the switch has
            // to happen at once.
            Assert.Equal(isOn, target.IsEnabled);
        }
    }

    [Fact]
    public void A_button_starts_all_figures_once_for_each_time_that_it_is_switched_on()
    {
        var (first, second) = (Show(), Show());
        var button = SceneObject.Create("Button", transform: new CanvasTransform()).AddComponent<Button>();
        var player = SceneObject.Draft("Player").AddComponent<SkeletonSequencePlayButton>();
        player.m_PlayButton = button;
        player.m_SimultaneousSequences =
        [
            new SkeletonSequence { skeleton = first, skeletonStates = ["Rise", "Bow"] },
            new SkeletonSequence { skeleton = second, skeletonStates = ["Wave"] },
        ];
        player.SceneObject.Enter();

        button.Clicked.Raise();
        Assert.Equal(("Rise", "Wave"), (first.AnimationName, second.AnimationName));
        // Rise lasts 30 frames, so after 40 the first figure has moved on to Bow.
        Step(40);
        Assert.Equal("Bow", first.AnimationName);
        // This click must do nothing. If it counted, the first figure would be back at Rise.
        button.Clicked.Raise();
        Assert.Equal("Bow", first.AnimationName);

        // Switching the component on makes it ready for one more click.
        player.IsEnabled = true;
        button.Clicked.Raise();
        Assert.Equal("Rise", first.AnimationName);
    }

    /// <summary>
    /// Data is set while the object is still a draft, so that the figure has its clips when it
    /// enters the scene.
    /// </summary>
    private SkeletonAnimation Show()
    {
        var figure = SceneObject.Draft("Figure").AddComponent<SkeletonAnimation>();
        figure.Data = m_Data;
        figure.SceneObject.Enter();
        return figure;
    }
}

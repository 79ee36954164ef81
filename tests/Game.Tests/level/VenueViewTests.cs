/*
 * Covers three small helpers of a venue: a schedule that taps objects, overrides that place an
 * object by venue or chapter, and station hints shown to an idle player. The first two are called
 * directly and need no running system. The hint test starts StationHintSystem and follows the
 * animator's state over time.
 */
using System.Numerics;
using Marrowick.Engine;
using TriggerType = Marrowick.Game.AnimationTrigger.AnimationTriggerType;

namespace Marrowick.Game.Tests;

/// <summary>Tests small views of a venue.</summary>
public sealed class VenueViewTests : LevelTest
{
    [Fact]
    public void A_schedule_taps_one_thing_after_the_other()
    {
        // A and B have a delay of 0 and C a delay of 1, so the first two share an update and the
        // third has to wait.
        var things = new[] { Place("A"), Place("B"), Place("C") };
        var scheduler = SceneObject.Create("Scheduler").AddComponent<TappedScheduler>();
        scheduler.m_Schedule =
        [
            .. things.Select((thing, i) => new TappedScheduler.ScheduledEvent
            {
                tappableObject = GameEntityLink.GetLinkedGameObject(thing), delay = i == 2 ? 1 : 0,
            }),
        ];

        // Time that passes before StartSchedule does not count. Otherwise this full second would
        // already use up C's delay.
        scheduler.UpdateSchedule(1);
        Assert.DoesNotContain(things, static thing => thing.isTapped);
        scheduler.StartSchedule();
        scheduler.UpdateSchedule(0.5f);
        Assert.Equal([true, true, false], things.Select(static thing => thing.isTapped));
        // 0.5 + 0.5 reaches the delay of 1 exactly, which is enough.
        scheduler.UpdateSchedule(0.5f);
        Assert.True(things[2].isTapped);
    }

    [Fact]
    public void Things_stand_where_venue_and_chapter_want_them()
    {
        var thing = SceneObject.Create("Thing");
        // The object is inactive while its overrides are filled in, because they are applied when
        // it becomes active.
        thing.IsActive = false;
        thing.AddComponent<VenueTransformOverride>().venueTransforms =
        [
            new() { venueNumbers = [2], position = new Vector3(9) },
            new() { venueNumbers = [1, 3], position = new Vector3(1), scale = new Vector3(2) },
            new() { venueNumbers = [1], position = new Vector3(8) },
        ];
        thing.IsActive = true;
        // The second and third entries both name venue 1; the earlier one wins, with its position
        // and its scale.
        Assert.Equal((new Vector3(1), new Vector3(2)), (thing.Transform.LocalPosition, thing.Transform.LocalScale));

        // The middle entry shares a chapter with each neighbour, yet only its position may remain.
        ChapterPositioner.OverrideLocalPosition(thing.Transform,
        [
            new() { chapterIds = [1], localPosition = new Vector3(3) },
            new() { chapterIds = [2, 1], localPosition = new Vector3(4) },
            new() { chapterIds = [2], localPosition = new Vector3(5) },
        ]);
        Assert.Equal(new Vector3(4), thing.Transform.LocalPosition);
    }

    [Fact]
    public void A_hint_comes_once_when_the_player_has_been_idle()
    {
        var animator = SceneObject.Create("Hint").AddComponent<Animator>();
        // The trigger works only from "rest", so a second hint could not be seen while the
        // animator is still in "hint".
        animator.Data = new AnimatorData().AddState("rest", new AnimationClip()).AddState("hint", new AnimationClip())
            .OnTrigger("show", "hint", from: "rest");
        Place("Station").AddStationHint(animator,
        [
            new()
            {
                m_TriggerName = "show",
                m_Conditions = [new() { m_TriggerType = TriggerType.AnimationTrigger_PlayerIdle, m_FloatParam = 1 }],
            },
        ]);
        Run(new StationHintSystem(Contexts));

        // The idle time asked for is 1 second: after 0.8 nothing has happened, after 1.2 the hint
        // is there.
        Wait(0.8f);
        Assert.Equal("rest", animator.CurrentState()!.Name);
        Wait(0.4f);
        Assert.Equal("hint", animator.CurrentState()!.Name);
        // Back in "rest" a repeated trigger would show at once. Three more idle seconds without
        // one prove that the hint comes only once.
        animator.Play("rest");
        Wait(3);
        Assert.Equal("rest", animator.CurrentState()!.Name);
    }
}

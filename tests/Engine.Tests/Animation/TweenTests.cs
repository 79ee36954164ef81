/*
 * Checks tweens, sequences and shakes by stepping the host frame by frame, a thirtieth of a second
 * each. To makes a linear tween on m_Value, so the value expected after a number of frames can be
 * reckoned by hand. Callbacks write to m_Row through Note, which adds the rounded value at that
 * moment; AssertRow compares the entries in order and empties the list. An empty expected row thus
 * proves that no callback came.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class TweenTests : EngineTest
{
    private readonly List<string> m_Row = [];
    private float m_Value;

    [Fact]
    public void A_value_goes_from_where_it_is_when_the_tween_begins_to_its_end()
    {
        var tween = To(10, 1).WithDelay(0.5f).OnBegin(() => Note("begin")).OnEnd(() => Note("end"));
        // Set after the tween was made but before its delay is over: the start has to be read when
        // it begins, hence 5 and, halfway, 7.5.
        m_Value = 5;

        Step(15);
        Assert.Equal(5, m_Value, 0.01f);
        Step(15);
        Assert.Equal(7.5f, m_Value, 0.01f);
        Assert.Equal(0.5f, tween.TimeLeft, 0.01f);
        Step(15);
        AssertRow("begin:5 end:10");
        Assert.False(tween.IsAlive);
        Assert.Equal(0, tween.TimeLeft);
    }

    [Fact]
    public void Without_any_duration_the_end_comes_in_the_next_animation_stage()
    {
        // The tween made in OnEnd has to wait for the next frame, though it has no duration
        // either.
        To(10, 0).OnEnd(() => To(20, 0).OnEnd(() => Note("second")));
        Assert.Equal(0, m_Value);
        Step();
        Assert.Equal(10, m_Value);
        AssertRow("");
        Step();
        AssertRow("second:20");
    }

    [Theory]
    [InlineData(3, false, "10 20 30 10 20 30 10 20 30")]
    [InlineData(3, true, "10 20 30 20 10 0 10 20 30")]
    [InlineData(0, true, "10 20 30 20 10 0 10 20 30")]
    public void A_tween_repeats_anew_or_back_and_forth(int passes, bool goesBack, string expected)
    {
        var tween = To(30, 0.1f).OnPassEnd(() => m_Row.Add("|"));
        // 0 passes stand for an endless tween. A pass of 0.1 seconds takes 3 frames, so 9 frames
        // are 3 passes.
        _ = passes == 0 ? tween.RepeatForever(goesBack) : tween.Repeat(passes, goesBack);
        // Select is lazy: the frames are stepped when the string is joined, so the values may be
        // read just once, and the row is checked afterwards.
        var values = Enumerable.Range(0, 9).Select(_ =>
        {
            Step();
            // The end of a pass that restarts shows the start of the next one.
            return MathF.Round(m_Value) is 0 && !goesBack ? 30 : MathF.Round(m_Value);
        });
        Assert.Equal(expected, string.Join(' ', values));
        Assert.Equal(3, m_Row.Count);
        Assert.Equal(passes == 0, tween.IsAlive);
    }

    [Fact]
    public void A_killed_tween_stops_where_it_is_and_tells_nobody()
    {
        var tween = To(10, 1).Named("goal").OnEnd(() => Note("end"));
        // Killed after 2 of its 3 frames, before the call could follow.
        var sequence = new Sequence().Append(To(99, 0.1f)).AppendCall(() => Note("rest"));
        Step(2);
        sequence.Kill();
        Step(12);
        Assert.True(Host.Tweens.Has("goal"));
        var reached = m_Value;

        Host.Tweens.Kill("goal");
        Step(40);
        tween.Kill();
        tween.Finish();

        Assert.Equal(reached, m_Value);
        AssertRow("");
    }

    [Fact]
    public void A_tween_can_be_held_and_brought_to_its_end()
    {
        var tween = To(10, 1).RepeatForever().OnEnd(() => Note("end"));
        Step(15);
        tween.Pause();
        Step(10);
        Assert.Equal(5, m_Value, 0.01f);
        tween.Resume();
        Step(3);
        Assert.Equal(6, m_Value, 0.01f);
        // An endless tween is finished by bringing the current pass to its end.
        tween.Finish();
        AssertRow("end:10");
    }

    [Fact]
    public void A_tween_ends_silently_with_its_target()
    {
        var target = SceneObject.Create("target");
        var owner = SceneObject.Create("owner");
        target.Transform.TweenLocalPosition(Vector3.One, 1).OnEnd(() => Note("target"));
        To(10, 1).BoundTo(owner).OnEnd(() => Note("owner"));
        new Sequence().Append(target.Transform.TweenScale(2, 0.1f)).AppendInterval(0.1f).RepeatForever();
        Step(10);
        target.Destroy();
        owner.Destroy();
        Step(40);
        AssertRow("");
        // Ten frames bring about 3.3; had the tween gone on, the next 40 would have led to 10.
        Assert.True(m_Value < 5);
    }

    [Fact]
    public void A_tween_is_over_as_soon_as_its_target_or_its_sequence()
    {
        var target = SceneObject.Create("target");
        var tween = target.Transform.TweenScale(2, 1).OnEnd(() => Note("end"));
        var part = To(10, 1);
        var sequence = new Sequence().Append(part);
        Step();
        Assert.True(tween.IsPlaying && part.IsPlaying);

        // No frame comes in between: both have to count as ended at once.
        target.DestroyNow();
        tween.Finish();
        sequence.Kill();
        Assert.False(tween.IsAlive || part.IsAlive);
        AssertRow("");
    }

    [Fact]
    public void A_fault_ends_its_own_tween_alone()
    {
        ExpectError("no such value");
        Tween.Value(() => 0f, _ => throw new InvalidOperationException("no such value"), 1, 1);
        To(10, 0.1f);
        Step(5);
        Assert.Equal(10, m_Value);
    }

    [Fact]
    public void The_parts_of_a_sequence_pass_on_the_time_that_is_left()
    {
        // The parts take 0.05, then 0.2 for the longer of the two that run together, then 0.05
        // seconds: 0.3 in all, or 9 frames.
        var sequence = new Sequence()
            .Append(To(10, 0.05f))
            .AppendCall(() => Note("call"))
            .Append(To(20, 0.05f))
            .Join(Tween.Value(() => 0f, _ => { }, 1, 0.2f).OnEnd(() => Note("joined")))
            .AppendInterval(0.05f)
            .InsertCall(0.02f, () => Note("inserted"));
        sequence.OnEnd(() => Note("end"));

        Step();
        AssertRow("inserted:7");
        // The second frame ends at 0.067. The first part is over at 0.05, the call sees 10, and
        // the 0.017 left bring the next part to about 13.3.
        Step();
        AssertRow("call:10");
        Assert.Equal(13, m_Value, 0.5f);
        Step(6);
        AssertRow("joined:20");
        Step();
        AssertRow("end:20");
    }

    [Fact]
    public void A_sequence_goes_back_through_all_its_parts()
    {
        // On the way back the last part goes first, from 40 to 10, and then the first one down to
        // 0.
        new Sequence().Append(To(10, 0.1f)).Append(To(40, 0.1f)).Repeat(2, goesBack: true);
        var values = Enumerable.Range(0, 12).Select(_ =>
        {
            Step();
            return MathF.Round(m_Value);
        });
        Assert.Equal([3, 7, 10, 20, 30, 40, 30, 20, 10, 7, 3, 0], values);
    }

    [Fact]
    public void Parts_of_a_repeated_sequence_wait_for_their_turn_each_time()
    {
        // The joined part reads its start after its delay, at 10. At the sixth frame the pass
        // ends, and the value is already back at 0 for the next one.
        new Sequence().Append(To(10, 0.1f)).Join(To(40, 0.1f).WithDelay(0.1f)).Repeat(2);
        var values = Enumerable.Range(0, 12).Select(_ =>
        {
            Step();
            return MathF.Round(m_Value);
        });
        Assert.Equal([3, 7, 10, 20, 30, 0, 3, 7, 10, 20, 30, 40], values);
    }

    [Fact]
    public void Shakes_on_one_target_do_not_lead_it_away()
    {
        var target = SceneObject.Create("target").Transform;
        target.LocalPosition = new Vector3(3, 4, 5);
        var form = new ShakeForm(new Vector3(2, 1, 0));
        var largest = 0f;
        target.ShakePosition(1, form).OnEnd(() => Note("first"));
        // Each shake lasts 30 frames and begins 10 after the one before, so they overlap, and
        // three of the five are killed early.
        for (var i = 0; i < 5; i++)
        {
            var tween = new Sequence().Append(target.ShakePosition(1, form));
            Step(10);
            largest = Math.Max(largest, Vector3.Distance(target.LocalPosition, new Vector3(3, 4, 5)));
            if (i % 2 == 0)
                tween.Kill();
        }
        target.ShakePosition(1, form);
        Step(40);

        Assert.Equal(new Vector3(3, 4, 5), target.LocalPosition);
        // The strength (2, 1, 0) has a length of about 2.24, so overlapping shakes must not add
        // up.
        Assert.InRange(largest, 0.1f, 2.3f);
        AssertRow("first:0");
    }

    [Fact]
    public void A_shake_along_one_axis_is_always_seen()
    {
        var targets = Enumerable.Range(0, 50).Select(_ => SceneObject.Create("target").Transform).ToArray();
        foreach (var target in targets)
            target.ShakePosition(1, new ShakeForm(Vector3.UnitY, Randomness: 0, Fades: false));
        // End of the first swing.
        Step(3);
        Assert.All(targets, target => Assert.InRange(MathF.Abs(target.LocalPosition.Y), 0.45f, 1));
    }

    [Fact]
    public void A_shake_that_comes_again_and_again_leaves_nothing_behind()
    {
        var target = SceneObject.Create("target").Transform;
        new Sequence().Append(target.ShakeScale(0.1f, new ShakeForm(Vector3.One))).RepeatForever();
        Step(30);
        // Thirty frames are ten passes, yet they may leave a single entry.
        Assert.Single(Host.Tweens.Shakes);
    }

    [Fact]
    public void Angles_turn_the_shorter_way_round_or_on_and_on()
    {
        var target = SceneObject.Create("target").Transform;
        target.LocalAngles = new Vector3(0, 0, 350);
        // The short way is 30 degrees up over 360, so halfway shows 5; the long way would show
        // 185.
        target.TweenAngles(new Vector3(0, 0, 20), 1).WithEase(Ease.Linear);
        Step(15);
        Assert.Equal(5, target.LocalAngles.Z, 0.1f);
        Step(20);

        // 45 frames are one and a half turns: 20 + 180 = 200.
        target.TweenAngles(new Vector3(0, 0, 360), 1).Relative().RepeatForever().WithEase(Ease.Linear);
        Step(30 + 15);
        Assert.Equal(200, target.LocalAngles.Z, 0.1f);
    }

    [Fact]
    public void Every_ease_leads_from_0_to_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 0.001f);
            Assert.Equal(1, ease.At(1), 0.001f);
        }
        Assert.Equal(0.75f, Ease.OutQuadratic.At(0.5f));
        Assert.Equal(0.25f, Ease.InQuadratic.At(0.5f));
        Assert.Equal(0.5f, Ease.InOutElastic.At(0.5f), 0.001f);
        // OutBack goes past its end before it settles there.
        Assert.InRange(Ease.OutBack.At(0.6f), 1.05f, 1.15f);
    }

    private Tween To(float end, float seconds) =>
        Tween.Value(() => m_Value, value => m_Value = value, end, seconds).WithEase(Ease.Linear);

    private void Note(string what) => m_Row.Add($"{what}:{MathF.Round(m_Value)}");

    private new void AssertRow(string expected)
    {
        Assert.Equal(expected, string.Join(' ', m_Row));
        m_Row.Clear();
    }
}

/*
 * Plays small hand-made clips on an AnimationState and checks both the events it raises and the
 * pose it gives the skeleton. Each test adds clips to m_Draft, finishes it and usually passes the
 * data to Listen, which writes every event to m_Told; Expect then compares these notices and
 * clears them. The draft counts in milliseconds, while Update and TrackTime count in seconds.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class AnimationStateTests : EngineTest
{
    /// <summary>
    /// Clips fade into each other over 200 ms unless a test says otherwise, and many of the
    /// expected numbers rest on that.
    /// </summary>
    private readonly SkeletonDraft m_Draft = new SkeletonDraft { UsualMix = 200 }.Bone("body", "").Slot("face", "body");
    private readonly List<string> m_Told = [];

    [Fact]
    public void Every_pass_of_a_long_frame_is_told_in_order()
    {
        m_Draft.Loop("Walk", 400).Call(0, "left").Call(200, "right", 2, "loud");
        var state = Listen(m_Draft.Finish());
        var entry = state.SetAnimation(0, "Walk", loop: true)!;
        entry.Completed += _ => m_Told.Add("one");

        state.Update(0);
        Expect("start Walk; left 0; ");
        // 0.9 s covers two passes of 0.4 s and the start of a third, so each call and each end is
        // told twice, in the order of time. The entry's own listener comes before those of the
        // state.
        state.Update(0.9f);
        Expect("right 2loud; one; done Walk; left 0; right 2loud; one; done Walk; left 0; ");
        state.Update(0.1f);
        Expect("");
        // The clock is set to 1.15 and runs to 1.21, so it crosses only the end of the third pass,
        // at 1.2.
        entry.TrackTime = 1.15f;
        state.Update(0.06f);
        Expect("one; done Walk; left 0; ");
        Assert.True(entry.IsComplete);
    }

    [Fact]
    public void What_is_left_of_a_frame_flows_into_the_next_clip()
    {
        m_Draft.Clip("Sit").Turn("body", (0, 0), (500, 50));
        m_Draft.Clip("Sip").Turn("body", (0, 0, Ease.Linear), (1000, 100, Ease.Linear)).Call(100, "sip");
        var state = Listen(m_Draft.Finish());
        state.SetAnimation(0, "Sit", loop: false);
        state.AddAnimation(0, "Sip", loop: false);
        state.Update(0);
        Expect("start Sit; ");

        state.Update(0.8f);
        Expect("done Sit; cut Sit; start Sip; sip 0; end Sit; ");
        // Sit ends at 0.5 s and the other 0.3 s go to Sip, which turns 100 degrees in a second.
        // The fade of 0.2 s is over by then, so the angle is exactly 30.
        Assert.Equal(30, state.Skeleton[0, SkeletonValue.Angle], 0.01f);
        state.Update(5);
        Expect("done Sip; ");
        state.AddAnimation(0, "Sit", loop: false);
        state.Update(0.1f);
        Expect("cut Sip; start Sit; ");
        // Sip was over long ago, but the time it spent waiting is not handed on. Sit starts with
        // this frame alone.
        Assert.Equal(0.1f, state.GetCurrent(0)!.TrackTime, 0.001f);
    }

    [Fact]
    public void A_listener_that_starts_the_next_clip_is_heard_in_its_turn()
    {
        m_Draft.Clip("Wave").Last(300);
        m_Draft.Loop("Idle", 300);
        var state = Listen(m_Draft.Finish());
        // The listener changes the clip in the middle of an event. The other listener must still
        // hear of Wave first, and only then come the notices that the change has caused.
        state.Completed += GoOn;
        state.Completed += entry => m_Told.Add($"last {entry.Animation}");
        state.SetAnimation(0, "Wave", loop: false);

        state.Update(0.3f);
        Expect("start Wave; done Wave; last Wave; cut Wave; start Idle; ");
        state.ClearTracks();
        Expect("end Idle; end Wave; ");

        void GoOn(TrackEntry entry)
        {
            // Without this the end of Idle would start Idle anew.
            state.Completed -= GoOn;
            state.SetAnimation(0, "Idle", loop: true);
        }
    }

    [Fact]
    public void Clips_that_are_started_in_every_frame_do_not_pile_up()
    {
        m_Draft.Loop("Walk", 400);
        var state = new AnimationState(new Skeleton(m_Draft.Finish()));
        var shown = 0;
        state.Started += _ => shown++;
        state.Ended += _ => shown--;
        for (var frame = 0; frame < 100; frame++)
        {
            state.SetAnimation(0, "Walk", loop: true);
            state.Update(0.05f);
        }
        // A fade of 0.2 s spans four frames of 0.05 s, so only about that many old clips may be
        // alive beside the current one.
        Assert.InRange(shown, 1, 6);
    }

    [Fact]
    public void Bones_turn_the_shorter_way_from_clip_to_clip_and_never_change_their_mind()
    {
        m_Draft.Clip("Up").Turn("body", (0, 170));
        m_Draft.Clip("Down").Turn("body", (0, -170, Ease.Linear), (200, -200, Ease.Linear));
        var state = Listen(m_Draft.Finish());
        state.SetAnimation(0, "Up", loop: false);
        state.Update(0);
        state.SetAnimation(0, "Down", loop: false);

        for (var (frame, before) = (0, 170f); frame < 20; frame++)
        {
            state.Update(0.01f);
            var angle = state.Skeleton[0, SkeletonValue.Angle];
            // Compares angles without regard to full turns: a step from 179 to -179 counts as 2,
            // not as 358. From 170 to -170 the short way is 20 degrees, and no frame may jump by
            // more than 5.
            Assert.InRange(MathF.Abs(MathF.IEEERemainder(angle - before, 360)), 0, 5);
            before = angle;
        }
        Assert.Equal(0, MathF.IEEERemainder(state.Skeleton[0, SkeletonValue.Angle] + 200, 360), 0.01f);
    }

    [Fact]
    public void What_was_never_seen_does_not_fade()
    {
        foreach (var (clip, angle) in new[] { ("Sit", 0), ("Blink", 1000), ("Stand", 100) })
            m_Draft.Clip(clip).Move("body", (0, new Vector2(angle, 0)));
        var state = Listen(m_Draft.Finish());
        state.SetAnimation(0, "Sit", loop: false);
        state.Update(1);
        state.SetAnimation(0, "Blink", loop: false);
        // Blink is replaced before any update could show it, so it ends at once and Stand fades
        // from Sit. Halfway between 0 and 100 is 50, and any share of Blink's 1000 would spoil
        // that.
        state.SetAnimation(0, "Stand", loop: false);
        Expect("start Sit; done Sit; cut Sit; start Blink; cut Blink; end Blink; start Stand; ");
        state.Update(0.1f);
        Assert.Equal(50, state.Skeleton[0, SkeletonValue.X], 0.01f);
    }

    [Fact]
    public void Joints_of_another_view_jump_to_their_places_while_they_turn_there()
    {
        m_Draft.Bone("eye", "body", new Vector2(1, 0), jumps: true).Bone("foot", "body");
        m_Draft.Clip("Front").Turn("eye", (0, 0));
        m_Draft.Clip("Side").Move("eye", (0, Vector2.One)).Move("foot", (0, Vector2.One)).Turn("eye", (0, 90));
        var state = Listen(m_Draft.Finish());
        // The eye jumps, so it is at its full place after half a fade, 1 + 1 = 2 in Side. The foot
        // does not, and has gone only half of its way.
        foreach (var (clip, eye, foot) in new[] { ("Front", 1, 0), ("Side", 2, 0.5f), ("Front", 1, 0.5f) })
        {
            state.SetAnimation(0, clip, loop: false);
            state.Update(0.1f);
            Assert.Equal(eye, state.Skeleton.PlaceOf(1).M31, 0.001f);
            Assert.Equal(foot, state.Skeleton.PlaceOf(2).M31, 0.001f);
        }
        // Only the place of the eye jumps. Its angle is still halfway between Side's 90 and
        // Front's 0.
        Assert.Equal(45, state.Skeleton[1, SkeletonValue.Angle], 0.01f);
    }

    [Fact]
    public void Higher_tracks_change_only_what_they_move_and_let_go_of_it()
    {
        m_Draft.Bone("arm", "body");
        m_Draft.Clip("Stand").Turn("body", (0, 10)).Turn("arm", (0, 10));
        // The same direction as 90, written a full turn lower. At half strength the arm must go
        // the short way from 10 to 90 and reach 50.
        m_Draft.Clip("Point").Turn("arm", (0, 90 - 360));
        var state = Listen(m_Draft.Finish());
        state.SetAnimation(0, "Stand", loop: false);
        state.SetAnimation(1, "Point", loop: false)!.Alpha = 0.5f;

        state.Update(0.1f);
        Assert.Equal((10, 50), (state.Skeleton[0, SkeletonValue.Angle], state.Skeleton[1, SkeletonValue.Angle]));
        // The empty clip fades the upper track out in 0.2 s. Of the 40 degrees it added, 20 are
        // left after half that time and none at the end, while the body never moves.
        state.SetEmptyAnimation(1, 0.2f);
        state.Update(0.1f);
        Assert.Equal((10, 30), (state.Skeleton[0, SkeletonValue.Angle], state.Skeleton[1, SkeletonValue.Angle]));
        state.Update(0.1f);
        Assert.Equal((10, 10), (state.Skeleton[0, SkeletonValue.Angle], state.Skeleton[1, SkeletonValue.Angle]));
    }

    [Fact]
    public void A_loop_has_no_seam()
    {
        // The keys run past the end of the loop and wrap round: 450 falls on 50, which is why the
        // curve has 10 at 0.05 s.
        m_Draft.Loop("Sway", 400).Turn("body", (350, 0), (450, 10), (550, 20), (650, 10));
        m_Draft.Clip("Bounce").Turn("body", (0, 0), (1000, 100, Ease.OutBounce));
        var data = m_Draft.Finish();

        var sway = data.Clips[0].Tracks[0].Curve;
        Assert.Equal(sway.At(0), sway.At(0.4f), 0.001f);
        // Equal values at both ends are not enough. The slope has to agree too, or the loop would
        // show a kink.
        Assert.Equal(sway.At(0.001f) - sway.At(0), sway.At(0.4f) - sway.At(0.399f), 0.01f);
        Assert.Equal(10, sway.At(0.05f), 0.001f);
        var bounce = data.Clips[1].Tracks[0].Curve;
        // The clip lasts one second, so the share is also its time in seconds. The curve need only
        // come within 3 of the bounce.
        for (var share = 0f; share <= 1; share += 0.01f)
            Assert.Equal(Ease.OutBounce.At(share) * 100, bounce.At(share), 3f);
    }

    private AnimationState Listen(SkeletonData data)
    {
        // These listeners are added before those of the tests, so their notices come first within
        // an event of the state.
        var state = new AnimationState(new Skeleton(data));
        state.Started += entry => m_Told.Add($"start {entry.Animation}");
        state.Interrupted += entry => m_Told.Add($"cut {entry.Animation}");
        state.Ended += entry => m_Told.Add($"end {entry.Animation}");
        state.Completed += entry => m_Told.Add($"done {entry.Animation}");
        state.Happened += (_, news) => m_Told.Add($"{news.Event} {news.Number}{news.Text}");
        return state;
    }

    private void Expect(string told)
    {
        Assert.Equal(told, string.Concat(m_Told.Select(notice => notice + "; ")));
        m_Told.Clear();
    }
}

/*
 * Plays a ball game between two crabs, with the player's field at negative X and the opponent's at
 * positive X. Begin opens the game, and Play runs a round, calls the given action as it goes and
 * returns whether the player has won. The actions steer through Hold, which remembers the pressed
 * key in m_Held, or through Chase, which follows the ball with a delay kept in m_Seen. Tests of
 * several rounds load the game again from the map and then look up its objects anew. Other tests
 * place the ball or a crab themselves to reach rare cases quickly.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class CrabVolleyTests : MiniGameTest
{
    private const int Volley = 9;

    /// <summary>Places of the ball that the player has not taken in yet.</summary>
    private readonly Queue<float> m_Seen = [];

    /// <summary>In frames.</summary>
    private int m_Reaction;

    /// <summary>
    /// The key that the game believes to be down, or null. Only Hold may change it, as it must
    /// match the events that were sent.
    /// </summary>
    private Key? m_Held;

    [Fact]
    public void Whoever_runs_below_the_ball_wins_three_times_and_the_ball_stays_inside()
    {
        const int goals = 3, patience = 8;
        Begin(Volley);
        // Ends at the third win, or fails if the eighth play has not brought it. The reaction
        // varies with the play: 12 frames in the first, 20 in the fifth and 10 in the sixth.
        for (var plays = 1; ; plays++)
        {
            // Nobody reacts alike each time.
            m_Reaction = 10 + 2 * (plays % 6);
            // Places left over from the last round would send the crab after a ball that is gone.
            m_Seen.Clear();
            var hasWon = Play(Chase);
            if (Wins == goals)
                break;
            Assert.True(plays < patience, $"{Wins} wins in {plays} plays");
            // The round can end with something else on top, which Escape passes over to reach the
            // outro.
            if (Run.TopScene != "MiniGameOutro")
                Run.Press(Key.Escape);
            Run.AwaitScene("MiniGameOutro");
            Run.Tap(hasWon ? "MiniGameOutro/Continue" : "MiniGameOutro/Retry");
            // A win leads back to the map, from where the game has to be loaded again. After a
            // loss Retry starts the next round directly.
            if (hasWon)
            {
                Run.Until(() => SceneManager.Instance.IsSceneInStack("Map") && Run.IsAtRest, 30);
                MiniGameplayManager.LoadMinigame(Game, null);
            }
            AwaitPlay();
        }
        Picture("volley-won");
    }

    [Fact]
    public void Whoever_runs_below_the_ball_and_jumps_scores_more_than_the_opponent()
    {
        var (scored, lost) = (0, 0);
        Begin(Volley);
        for (var plays = 1; plays <= 3; plays++)
        {
            // Gives 9, 12 and 15 frames in the three plays.
            m_Reaction = 6 + 3 * plays;
            m_Seen.Clear();
            // Taken anew in each play, since the game was loaded again and the listener below has
            // to hang on the present keeper.
            var (keeper, ball) = (Keeper, Find("Ball"));
            var (body, isFalling) = (ball.GetComponent<RigidBody>()!, false);
            keeper.UpdateLife += _ => lost++;
            Play(() =>
            {
                // Follows the ball only over the player's own field and otherwise stands still.
                if (ball.Transform.Position.X < 0)
                    Chase();
                else
                    Hold(null);
                var wasFalling = isFalling;
                // Space is pressed only in the frame in which this turns true. A ball that keeps
                // falling below 2 thus causes one jump, not one in each frame.
                isFalling = ball.Transform.Position is { X: < 0, Y: < 2 } && body.Velocity.Y < 0;
                if (isFalling && !wasFalling)
                    Run.Press(Key.Space);
            });
            // Has to be read before the outro is closed, while the keeper of this play is still in
            // use.
            scored += keeper.GetPlayerScore(ScoreUpdate.PlayerId).score;
            if (plays == 3)
                break;
            Hold(null);
            if (Run.TopScene != "MiniGameOutro")
                Run.Press(Key.Escape);
            Run.AwaitScene("MiniGameOutro");
            Run.Press(Key.Escape);
            Run.Until(() => SceneManager.Instance.IsSceneInStack("Map") && Run.IsAtRest, 30);
            MiniGameplayManager.LoadMinigame(Game, null);
            AwaitPlay();
        }
        Assert.True(scored > lost, $"{scored}:{lost}");
    }

    /// <summary>Clicks wherever the hand points, and does nothing else, until it is gone for good.</summary>
    /// <param name="reaction">In frames.</param>
    [Theory]
    [InlineData(6)]
    [InlineData(15)]
    [InlineData(24)]
    public void Whoever_follows_the_hand_scores_and_loses_nothing(int reaction)
    {
        Begin(Volley);
        m_Reaction = 12;
        var (keeper, lost, frames) = (Keeper, 0, 0);
        var hand = Things.First(static thing => thing.GetComponent<MG9Hint>() != null);
        // Counts a loss only while the hand is in play. Once it is gone Chase takes over, and its
        // mistakes say nothing about the hand.
        keeper.UpdateLife += _ => lost += hand.IsActiveInTree ? 1 : 0;
        Play(() =>
        {
            if (!hand.IsActiveInTree)
            {
                Chase();
                return;
            }
            // A scale of zero means that the hand is hidden, which starts the count again. With a
            // reaction of 6 the tap comes in the seventh frame in which it is seen.
            frames = hand.Transform.LocalScale == Vector3.Zero ? 0 : frames + 1;
            if (frames <= reaction)
                return;
            Run.Tap(Run.PlaceOf(hand));
            frames = 0;
        });
        Assert.Equal(0, lost);
        Assert.True(keeper.GetPlayerScore(ScoreUpdate.PlayerId).score > 0);
    }

    /// <summary>Also if it touches a wall or the upper edge of the picture on its way.</summary>
    [Fact]
    public void The_mark_on_the_sand_shows_at_once_where_the_ball_comes_down()
    {
        const float shellHeight = -1.2f;
        Begin(Volley);
        var (mark, ball) = (Find("crab-spot").Transform, Find("Ball"));
        var body = ball.GetComponent<RigidBody>()!;
        var flight = new List<float>();
        var (flights, speed, place) = (0, 0f, ball.Transform.Position);
        Play(() =>
        {
            // A flight ends when the mark is gone or the ball suddenly gains upward speed. Gravity
            // and the upper edge only push it down, so a change from -6 to 9 must come from a hit
            // from below.
            if (mark.LocalScale == Vector3.Zero || body.Velocity.Y > speed + 0.1f)
            {
                // Judges only flights of more than 20 frames that ended near the shells, below
                // -0.8. A ball hit higher up never reached the place that the mark showed.
                if (flight.Count > 20 && place.Y < shellHeight + 0.4f)
                {
                    flights++;
                    // The mark may hardly wander during a flight, and its first place, not its
                    // last, is compared with where the ball came down.
                    Assert.InRange(flight.Max() - flight.Min(), 0, 0.3f);
                    Assert.InRange(place.X - flight[0], -0.6f, 0.6f);
                }
                flight.Clear();
            }
            if (mark.LocalScale != Vector3.Zero)
                flight.Add(mark.Position.X);
            (speed, place) = (body.Velocity.Y, ball.Transform.Position);
            Chase();
        });
        // Without this the test would also pass if no flight had been long enough to be judged.
        Assert.True(flights > 2, $"{flights}");
    }

    [Theory]
    [InlineData(4.2f, -1.7f)]
    [InlineData(4.2f, -1.95f)]
    [InlineData(-4.2f, 1.75f)]
    public void The_mark_also_shows_where_a_ball_comes_down_that_the_net_throws_on_or_back(float from, float speed)
    {
        Begin(Volley);
        var (mark, ball) = (Find("crab-spot").Transform, Find("Ball"));
        var body = ball.GetComponent<RigidBody>()!;
        (ball.Transform.Position, body.Velocity) = (new Vector3(from, -0.8f, 0), new Vector2(speed, 9.5f));
        // The ball has been put in place by hand, so the game needs a moment to compute the mark
        // for its new flight.
        Run.Step();
        Run.Step();
        Assert.NotEqual(Vector3.Zero, mark.LocalScale);
        var place = mark.Position.X;
        // Nothing else near the middle changes the sideways speed, so a change by more than 0.1 is
        // the contact. The range below makes sure that it was the net and not a wall.
        Run.Until(() => MathF.Abs(body.Velocity.X - speed) > 0.1f, 4, "the net");
        Assert.InRange(ball.Transform.Position.X, -1.1f, 1.1f);
        Run.Until(() => body.Velocity.Y < 0 && ball.Transform.Position.Y < -0.8f, 3, "the sand");
        // The place was read before the ball touched the net, so the mark must have foreseen the
        // bounce.
        Assert.InRange(ball.Transform.Position.X - place, -0.6f, 0.6f);
    }

    [Fact]
    public void A_short_tap_moves_the_crab_a_little()
    {
        Begin(Volley);
        var crab = Find("crab-player").Transform;
        var before = crab.Position.X;
        Hold(Key.Right);
        // The second wait lets the crab come to rest, so that its whole way is measured and not
        // just the part with the key down.
        Run.Wait(0.1);
        Hold(null);
        Run.Wait(0.2);
        Assert.InRange(crab.Position.X - before, 0.1f, 0.4f);
    }

    [Fact]
    public void Whoever_does_nothing_loses_and_a_pause_holds_the_ball()
    {
        Begin(Volley);
        Run.Wait(1);
        var ball = Find("Ball").Transform;
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        var place = ball.Position;
        Run.Wait(5);
        Assert.Equal(place, ball.Position);
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();
        // The listener is added after the pause, so only points lost in the play that follows are
        // counted.
        var (keeper, lost) = (Keeper, 0);
        keeper.UpdateLife += _ => lost++;
        Assert.False(Play());
        Assert.Equal(0, keeper.GetPlayerScore(ScoreUpdate.PlayerId).score);
        Assert.True(lost > 1, "The crabs play on without the player.");
    }

    /// <summary>Somebody runs somewhere, and then does nothing.</summary>
    [Theory]
    [InlineData(Key.Right, 2)]
    [InlineData(Key.Right, 0.2)]
    [InlineData(Key.Left, 0.08, 720)]
    [InlineData(Key.Left, 0.15, 720)]
    [InlineData(Key.Left, 0.3)]
    [InlineData(Key.Left, 2)]
    public void Whoever_stands_still_anywhere_loses(Key way, double seconds, int height = 800)
    {
        // The size of the window is part of the options and has to be set before the game opens.
        Options = Options with { Size = (1280, height) };
        Begin(Volley);
        // The length of the press decides where the crab comes to stand, from a step beside its
        // start to the end of its way. From then on it gets no input.
        Hold(way);
        Run.Wait(seconds);
        Hold(null);
        Assert.False(Play());
    }

    [Theory]
    [InlineData(2.2f)]
    [InlineData(3.6f)]
    [InlineData(4)]
    [InlineData(4.4f)]
    [InlineData(6.8f)]
    public void A_ball_that_the_opponent_does_not_play_back_falls_beside_it(float place)
    {
        Begin(Volley);
        var (ball, crab) = (Find("Ball"), Find("crab-rival"));
        var keeper = Keeper;
        for (var offset = -1.2f; offset <= 1.2f; offset += 0.4f)
        {
            // The score grows from one pass to the next, so the point is recognised by comparison
            // with this value.
            var score = keeper.GetPlayerScore(ScoreUpdate.PlayerId).score;
            // Waits until the ball has been over the player's field and has come back, so that it
            // is the opponent's turn when the scene is rearranged.
            Run.Until(() => ball.Transform.Position.X < 0, 10, "the serve");
            Run.Until(() => ball.Transform.Position.X > 0, 10, "the first hit");
            var rival = crab.GetComponent<MG9CrabAIController>()!;
            rival.IsHurrying = false;
            // The calls are made for their effect on the opponent, as no result is read. The test
            // then counts on it to let the ball fall.
            for (var hit = 0; hit < 3; hit++)
                rival.PlaysBack();
            crab.Transform.Position = crab.Transform.Position with { X = place };
            // Drops the ball to the left of the crab at first and further right in each pass, and
            // also straight above it.
            ball.Transform.Position = new(place + offset, 1, 0);
            Run.Until(() => keeper.GetPlayerScore(ScoreUpdate.PlayerId).score > score, 6, "the point");
        }
    }

    [Fact]
    public void A_ball_that_lands_at_the_foot_of_the_net_counts()
    {
        Begin(Volley);
        var ball = Find("Ball");
        var keeper = Keeper;
        Run.Until(() => ball.Transform.Position.X > 0, 10, "the first hit");
        ball.Transform.Position = new(0.85f, -3.08f, 0);
        // The short limit is the point: the ball starts just above the sand and has to count
        // almost at once.
        Run.Until(() => keeper.GetPlayerScore(ScoreUpdate.PlayerId).score > 0, 0.5, "the point");
        Run.Wait(0.4);
        Picture("volley-point");
        Assert.True(Run.Sees("Point"));
        Assert.True(ball.Transform.Position.Y < -2, "It flies away instead of staying where it has landed.");
    }

    [Theory]
    [InlineData("crab-left", -1)]
    [InlineData("crab-right", 0)]
    public void A_crab_at_the_end_of_its_field_is_seen_whole(string way, float side)
    {
        Begin(Volley);
        Hold(way == "crab-left" ? Key.Left : Key.Right);
        Run.Wait(2.5);
        // The outline changes with the animation, so it is checked over 20 frames rather than
        // once.
        for (var frame = 0; frame < 20; frame++)
        {
            Run.Step();
            var seen = Find("crab-player").FindAllBelow<SkeletonRenderer>().Single().Bounds;
            Assert.True(seen.Min.X > -9 && seen.Max.X < 9, $"{seen}");
            // Rounds the centre to a multiple of 9. A centre of -7 gives -1, the outer end, and
            // one of -1.5 gives 0, close to the net.
            Assert.Equal(side, MathF.Floor(seen.Centre.X / 9 + 0.5f));
        }
        Picture($"volley-{way}");
    }

    [Fact]
    public void A_crab_that_jumps_at_the_net_stays_on_its_side()
    {
        Begin(Volley);
        var crab = Find("crab-player").Transform;
        Hold(Key.Right);
        for (var frame = 0; frame < 400 && Run.TopScene != "MiniGameOutro"; frame++)
        {
            // Jumps every 40 frames while the right key stays down, so the crab meets the net at
            // various heights. The place is checked in each frame, as it might cross only in
            // mid-air.
            if (frame % 40 == 0)
                Run.Press(Key.Space);
            Run.Step();
            Assert.True(crab.Position.X < 0, $"{crab.Position}");
        }
    }

    [Fact]
    public void In_a_narrow_window_all_can_be_seen_and_the_buttons_steer()
    {
        Options = Options with { Size = (1200, 900) };
        Begin(Volley);
        var crab = Find("crab-player").Transform;
        var before = crab.Position.X;
        var button = Run.PlaceOf(Find("crab-right"));
        // A drag that ends where it began is a press held for 0.4, which is how the button is kept
        // down.
        Run.Drag(button, button, 0.4);
        Assert.True(crab.Position.X > before + 1);
        // The crab may run out after the release. It is compared only afterwards, to show that the
        // button does not stick.
        Run.Wait(1);
        var place = crab.Position.X;
        Run.Wait(0.5);
        Assert.Equal(place, crab.Position.X, 0.01f);
        foreach (var corner in (Vector3[])[new(-9, -5.6f, 0), new(9, 5.6f, 0)])
        {
            // The corners of the picture must lie within the window of 1200 by 900, with one pixel
            // to spare for rounding.
            Assert.InRange(Run.PlaceOf(corner).X, -1, 1201);
            Assert.InRange(Run.PlaceOf(corner).Y, -1, 901);
        }
    }

    /// <summary>Also if the crab has stood there all the time.</summary>
    [Theory]
    [InlineData(-0.85f)]
    [InlineData(0)]
    [InlineData(0.85f)]
    public void Whoever_stands_on_the_mark_plays_every_ball_across_the_net(float offset)
    {
        Begin(Volley);
        var (mark, crab, keeper) = (Find("crab-spot").Transform, Find("crab-player").GetComponent<AMG9Crab>()!, Keeper);
        var lost = 0;
        keeper.UpdateLife += _ => lost++;
        Play(() =>
        {
            // Measures from the middle of the shell, since that is what meets the ball. With the
            // mark at -4, an offset of 0.85 and the shell at -5, the way is 1.85 and the crab runs
            // right. While no mark is shown, it stands still.
            var way = mark.LocalScale == Vector3.Zero ? 0 : mark.Position.X + offset - crab.m_Shell.Bounds.Centre.X;
            Hold(MathF.Abs(way) < 0.15f ? null : way < 0 ? Key.Left : Key.Right);
        });
        Assert.Equal(0, lost);
        Assert.True(keeper.GetPlayerScore(ScoreUpdate.PlayerId).score > 1);
    }

    /// <summary>Also if the ball often comes down where the crab already stands.</summary>
    /// <param name="tolerance">Distance from the mark at which somebody sets off, in units.</param>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.6f)]
    [InlineData(0.9f)]
    public void Whoever_returns_every_ball_from_the_mark_wins_each_round(float tolerance)
    {
        const int goals = 3;
        Begin(Volley);
        while (true)
        {
            // Looked up in each round, as the objects of the last one went with its scene.
            var (mark, crab) = (Find("crab-spot").Transform, Find("crab-player").GetComponent<AMG9Crab>()!);
            Assert.True(Play(() =>
            {
                var way = mark.LocalScale == Vector3.Zero ? 0 : mark.Position.X - crab.m_Shell.Bounds.Centre.X;
                // A standing crab sets off only beyond the tolerance, while a running one goes on
                // until it is within 0.15. With 0.9, a mark 0.6 away is ignored, but one 1.2 away
                // is run to almost exactly.
                Hold(MathF.Abs(way) < (m_Held is null ? tolerance : 0.15f) ? null : way < 0 ? Key.Left : Key.Right);
            }), $"after {Wins} wins");
            if (Wins == goals)
                return;
            // Releases the key in time for the next round. Otherwise Hold would take it as still
            // down and send nothing when the same key is wanted again.
            Hold(null);
            Run.Tap("MiniGameOutro/Continue");
            Run.Until(() => SceneManager.Instance.IsSceneInStack("Map") && Run.IsAtRest, 30);
            MiniGameplayManager.LoadMinigame(Game, null);
            AwaitPlay();
        }
    }

    /// <summary>Clicks on the mark when it appears, and on the crab when the ball comes down to it.</summary>
    [Fact]
    public void Whoever_clicks_on_the_mark_and_then_on_the_crab_wins()
    {
        const int reaction = 20;
        Begin(Volley);
        var (mark, crab, ball) = (Find("crab-spot").Transform, Find("crab-player").Transform, Find("Ball").GetComponent<MG9BallController>()!);
        var (place, frames, lost) = (0f, 0, 0);
        Keeper.UpdateLife += _ => lost++;
        Assert.True(Play(() =>
        {
            // The mark counts as new if it is visible and more than 0.3 from the last one noted,
            // so small corrections do not start the reaction again.
            var isNew = mark.LocalScale != Vector3.Zero && MathF.Abs(mark.Position.X - place) > 0.3f;
            if (isNew)
                (place, frames) = (mark.Position.X, 0);
            frames++;
            // Clicks once for each mark, in the twentieth frame, and only on the player's own
            // side. Clicks on the crab come later, when the ball is ripe for a smash and the crab
            // is not already in the air.
            if (frames == reaction && place < 0)
                Run.Tap(Run.PlaceOf(mark.Position));
            else if (frames > reaction && ball.AwaitsSmash() && !crab.GetComponent<AMG9Crab>()!.IsJumping)
                Run.Tap(Run.PlaceOf(crab.Position));
        }), $"{lost} lost");
    }

    /// <summary>
    /// Takes the first thing with exactly this name and throws if there is none, so a renamed
    /// object fails at once.
    /// </summary>
    private SceneObject Find(string name) => Things.First(thing => thing.Name == name);

    /// <summary>Follows the ball with the reaction time of an average player, and stays left of it by a little.</summary>
    private void Chase()
    {
        // One place goes in at each call, and none comes out until more than m_Reaction are
        // waiting. With 12 the first comes out at the thirteenth call, so the crab steers by what
        // was 12 frames ago.
        m_Seen.Enqueue(Find("Ball").Transform.Position.X);
        if (m_Seen.Count <= m_Reaction)
            return;
        var (ball, crab) = (m_Seen.Dequeue(), Find("crab-player").Transform.Position.X);
        // This is where the test proves that the ball stays inside the picture, for every place
        // that is taken in.
        Assert.InRange(ball, -9, 9);
        // The target is never further right than -1, short of the net. While the ball is at 5, the
        // crab waits at -1.
        var way = Math.Min(ball, -1) - crab;
        Hold(MathF.Abs(way) < 0.4f ? null : way < 0 ? Key.Left : Key.Right);
    }

    private void Hold(Key? key)
    {
        // Callers ask in each frame. Without this return, a key that is already down would be sent
        // again and again.
        if (key == m_Held)
            return;
        // The old key goes up before the new one goes down, so the game never sees left and right
        // held together.
        if (m_Held is { } old)
            Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: old));
        if (key is { } next)
            Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: next));
        m_Held = key;
    }
}

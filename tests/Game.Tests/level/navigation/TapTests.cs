/*
 * Feeds pointer events to a TapSystem and checks which entities it marks as tapped or swiped. Four
 * things with colliders stand one unit apart on the x axis, and Touch projects a thing's index
 * through the camera to get a screen position. The constructor subscribes to the Tapped group
 * before it runs the system, so m_Taps records entries in order, even after the flag itself is
 * gone. Tests send events first and then step, since the results are read only after the system
 * has run.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class TapTests : LevelTest
{
    private readonly List<GameEntity> m_Taps = [];
    private readonly GameEntity[] m_Things;
    private readonly Camera m_Camera;

    public TapTests()
    {
        m_Camera = SceneObject.Create("Camera").AddComponent<Camera>();
        m_Camera.SceneObject.Tag = "MainCamera";
        m_Things = [.. Enumerable.Range(0, 4).Select(AddThing)];
        Game.GetGroup(GameMatcher.Tapped).Entered += (_, entity, _, _) => m_Taps.Add(entity);
        Run(new TapSystem(Contexts));
    }

    [Fact]
    public void A_finger_taps_what_it_comes_down_on_once_and_only_swipes_what_it_slides_onto()
    {
        Touch(PlatformEventKind.PointerDown, 0);
        Step(3);
        Touch(PlatformEventKind.PointerMoved, 1);
        Step();

        Assert.Equal([m_Things[0]], m_Taps);
        // The flag is gone some steps after the press, so only m_Taps still shows that the tap
        // took place.
        Assert.False(m_Things[0].isTapped);
        Assert.Same(m_Things[0], m_Things[1].swiped.touchedEntity!.previouslyTouchedEntity!.entity);
    }

    [Fact]
    public void Three_fingers_count_at_once()
    {
        // Finger n presses thing n. Four come down in one step, but only things 0 to 2 are
        // expected, so the fourth finger is ignored.
        for (var finger = 0; finger < 4; finger++)
            Touch(PlatformEventKind.PointerDown, finger, finger);
        Step();

        Assert.Equal(m_Things[..3], m_Taps);
    }

    [Theory]
    [InlineData(PlatformEventKind.PointerUp, false)]
    [InlineData(PlatformEventKind.PointerCancelled, false)]
    [InlineData(PlatformEventKind.PointerUp, true)]
    public void However_a_touch_ends_the_next_one_taps_again(PlatformEventKind end, bool isInPause)
    {
        Touch(PlatformEventKind.PointerDown, 0);
        Step(2);
        // In the last row the finger lifts during a pause. That must still end the touch, or the
        // second press would not give the second tap.
        Game.isPaused = isInPause;
        Touch(end, 0);
        Step(2);
        Game.isPaused = false;
        Assert.False(m_Things[0].hasSwiped);

        Touch(PlatformEventKind.PointerDown, 0);
        Step();

        Assert.Equal(2, m_Taps.Count);
    }

    [Fact]
    public void Taps_before_the_shift_follow_when_it_begins_and_those_of_a_pause_do_not()
    {
        Place("level").AddLevel(null);
        Game.isPaused = true;
        Click(0);
        Click(1);
        Assert.True(m_Things[0].hasCheckedCountInQueue);
        // Forget the entries made so far, so that the next check sees only the taps that are
        // repeated once the level starts.
        m_Taps.Clear();

        (Game.isLevelStarted, Game.isPaused) = (true, false);
        Step(2);
        Assert.Equal(m_Things[..2], m_Taps);

        m_Taps.Clear();
        // The level has started by now, so this click is dropped instead of being kept for later.
        Game.isPaused = true;
        Click(2);
        Game.isPaused = false;
        Step(2);
        Assert.Empty(m_Taps);

        void Click(int thing)
        {
            Touch(PlatformEventKind.PointerDown, thing);
            Step();
            Touch(PlatformEventKind.PointerUp, thing);
            Step();
        }
    }

    private static GameEntity AddThing(int number)
    {
        var thing = Place($"thing {number}");
        thing.view.gameObject!.Transform.Position = new Vector3(number, 0, 0);
        thing.AddTappable(thing.view.gameObject.AddComponent<BoxCollider>());
        return thing;
    }

    private void Touch(PlatformEventKind kind, int thing, int finger = 0) =>
        Host.Send(new PlatformEvent(kind, finger, m_Camera.WorldToScreen(new Vector3(thing, 0, 0)).AsVector2()));
}

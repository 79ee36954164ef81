using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps a click on a button that could be seen but took no input yet, for instance because its window was still growing
/// or a lesson about it was about to begin, and repeats it as soon as the button takes input. The same holds for the town
/// while the server is answering.
/// </summary>
internal static class KeptClick
{
    /// <summary>Seconds after which a click was meant for something that has changed since.</summary>
    private const double KeepingTime = 1.5;

    /// <summary>The same for a button that a lesson is about to ask for.</summary>
    private const double KeepingTimeForLesson = 3;

    /// <summary>Distance in pixels, and seconds, within which a click may be the second one of a double click.</summary>
    private const float SamePlace = 24;

    private const double DoubleClickTime = 0.5;

    /// <summary>Call for the foremost element of each canvas under a press.</summary>
    /// <param name="isBlocked">Whether the canvas takes no input.</param>
    /// <param name="isRefused">Whether a tutorial allows no click on it.</param>
    public static void Look(RayHit hit, bool isBlocked, bool isRefused)
    {
        var state = GameState.Of<State>();
        if (state.Seen is not { } seen || hit.IsInFrontOf(seen))
            (state.Seen, state.IsBlocked, state.IsRefused) = (hit, isBlocked, isRefused);
    }

    /// <summary>Repeats a click on a canvas, or on something in town.</summary>
    public static void Repeat(Vector2 place)
    {
        if (Runtime.Pointers.FindAt(place) is null && MapSceneManager.IsTownOnTop)
            MapInput.RaycastForMapTap(place, MapTap.Event.Tap);
        else
            Runtime.Pointers.Click(place);
    }

    /// <summary>Returns where and when the player last clicked, not counting a click that has not ended yet.</summary>
    public static (Vector2 Place, double Time) FindLast()
    {
        var state = GameState.Of<State>();
        return Runtime.Input.Touches.Length > 0 ? state.Previous : (state.Place, state.Time);
    }

    /// <summary>Call when a request to the server has interrupted a click on something in town.</summary>
    public static void KeepForTown() => GameState.Of<State>().IsForTown = true;

    /// <summary>Call when what was clicked in town takes the click after all. One for a button is still kept.</summary>
    public static void ForgetForTown() => GameState.Of<State>().IsForTown = false;

    /// <summary>Returns where the kept click was, and forgets it.</summary>
    public static Vector2? Take()
    {
        var state = GameState.Of<State>();
        var isKept = (state.Button != null || state.IsForTown) && Runtime.Clock.RealTime - state.Time < KeepingTime;
        state.Forget();
        return isKept ? state.Place : null;
    }

    /// <summary>
    /// Keeps no click at the place of the last one for some seconds, because what was clicked there has just gone.
    /// </summary>
    public static void IgnoreSurplus(double seconds)
    {
        var state = GameState.Of<State>();
        (state.SurplusPlace, state.SurplusEnd) = (state.Place, Runtime.Clock.UnscaledGameTime + seconds);
        state.HasMovedOn = false;
    }

    /// <summary>
    /// Returns whether a click at that place was still meant for what has gone. That ends early when a lesson says what to
    /// click.
    /// </summary>
    public static bool IsSurplus(Vector2 place)
    {
        var state = GameState.Of<State>();
        return Runtime.Clock.UnscaledGameTime < state.SurplusEnd && state.IsAtSurplusPlace(place)
            && !(TutorialManager.Instance.TutorialCanvas is var lesson && lesson != null && lesson.SpeechBubble.IsVisible);
    }

    /// <summary>
    /// Returns whether the player has clicked nowhere else since <see cref="IgnoreSurplus"/>. Such a click goes on with what has
    /// come meanwhile, and is not meant for what lies below that.
    /// </summary>
    public static bool GoesOn(Vector2 place)
    {
        var state = GameState.Of<State>();
        return !state.HasMovedOn && state.IsAtSurplusPlace(place);
    }

    /// <summary>Call when such a click has had its effect.</summary>
    public static void MoveOn() => GameState.Of<State>().HasMovedOn = true;

    /// <summary>Call in each frame, after the clicks.</summary>
    public static void Update()
    {
        var state = GameState.Of<State>();
        var touches = Runtime.Input.Touches;
        if (touches is [{ Phase: TouchPhase.Began, IsFromWheel: false, Position: var place }])
            state.Press(place);
        else if (touches.Length > 1 || touches is [{ Phase: TouchPhase.Cancelled }])
            state.Forget();
        else if (touches is [{ Position: var end }] && Vector2.Distance(end, state.Place) > SamePlace)
            state.IsForTown = false;
        state.Seen = null;
        if (touches.Length > 0)
            return;
        if (state.Button != null)
            state.Follow();
        if (state.IsForTown)
            state.FollowInTown();
    }

    private sealed class State
    {
        public RayHit? Seen;
        public bool IsBlocked;
        public bool IsRefused;

        /// <summary>What was clicked, and where, relative to its centre.</summary>
        public Control? Button;

        /// <summary>Whether only a lesson that asks for the button can repeat the click.</summary>
        public bool AwaitsLesson;

        /// <summary>Whether the click was on something in town.</summary>
        public bool IsForTown;

        public Vector2 Place;
        public double Time = double.NegativeInfinity;

        /// <summary>The click before.</summary>
        public (Vector2 Place, double Time) Previous = (default, double.NegativeInfinity);

        /// <summary>See <see cref="IgnoreSurplus"/>.</summary>
        public Vector2 SurplusPlace;
        public double SurplusEnd = double.NegativeInfinity;

        /// <summary>Whether something else has been clicked since, see <see cref="GoesOn"/>.</summary>
        public bool HasMovedOn = true;

        private Vector2 m_PlaceOnButton;

        public bool IsAtSurplusPlace(Vector2 place) => Vector2.Distance(place, SurplusPlace) < SamePlace;

        public void Press(Vector2 place)
        {
            HasMovedOn |= !IsAtSurplusPlace(place);
            var now = Runtime.Clock.RealTime;
            var isRepeated = Vector2.Distance(place, Place) < SamePlace && now - Time < DoubleClickTime;
            Previous = (Place, Time);
            (Place, Time) = (place, now);
            IsForTown &= isRepeated;
            if (isRepeated)
                SceneManager.Instance.FollowFastClick();
            if (IsSurplus(place))
                Forget();
            if (isRepeated || IsSurplus(place))
                return;
            IsForTown = Seen is null && MapSceneManager.IsTownOnTop
                && MapSceneManager.Instance.mapInput is var town && town != null && town.IsAwaitingServer;
            AwaitsLesson = IsRefused && !IsBlocked && TutorialManager.Instance.IsBetweenRequests;
            Button = (IsBlocked || AwaitsLesson) && Seen is { } seen ? seen.Target.FindAbove<Control>() : null;
            if (Button == null)
                return;
            if (!Button.CanBeUsed || !AwaitsLesson && !SceneManager.Instance.KeepsClicks(Button.SceneObject.Scene))
            {
                Button = null;
                return;
            }
            m_PlaceOnButton = ((CanvasTransform)Button.Transform).FromScreen(place);
            // A tutorial that is about to start would swallow the click.
            TutorialManager.Instance.GiveWay(Button.SceneObject.Name);
        }

        public void Forget() => (Button, IsForTown) = (null, false);

        public void FollowInTown()
        {
            var scenes = SceneManager.Instance;
            // Nothing below a window that has opened meanwhile may take the click.
            if (Runtime.Clock.RealTime - Time > KeepingTime || scenes.StoryInProgress
                || !scenes.IsTransitioning && !scenes.IsTopLoadedScene(ScenePaths.kMap))
            {
                IsForTown = false;
                return;
            }
            if (MapSceneManager.Instance.GetIsMapInputDisabled())
                return;
            IsForTown = false;
            if (Runtime.Pointers.FindAt(Place) is null)
                MapInput.RaycastForMapTap(Place, MapTap.Event.Tap);
        }

        public void Follow()
        {
            if (MapHUD.InstanceExists && Button!.SceneObject.Scene == MapHUD.Instance!.SceneObject.Scene
                && !MapSceneManager.IsTownOnTop && MapContentQueue.HasActiveContent())
            {
                var clicked = Place;
                MapHUD.Instance!.Hold(() => Runtime.Pointers.Click(clicked));
                Button = null;
                return;
            }
            if (Runtime.Clock.RealTime - Time > (IsRefused ? KeepingTimeForLesson : KeepingTime) || !Button!.CanBeUsed)
            {
                Button = null;
                return;
            }
            if (AwaitsLesson && !TutorialManager.Instance.AsksFor(Button.SceneObject.Name))
                return;
            var place = Button.Transform.ToScreen(m_PlaceOnButton);
            if (Runtime.Pointers.FindAt(place)?.Target.FindAbove<Control>() != Button)
                return;
            Button = null;
            Runtime.Pointers.Click(place);
        }
    }
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class MapInput
{
    /// <summary>Passes the event to all objects under a point of the screen until one accepts it.</summary>
    /// <returns>The object that accepted the event, or null.</returns>
    public static MapTap? RaycastForMapTap(Vector2 touchPtPixels, MapTap.Event eventType)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input == null
            || eventType == MapTap.Event.HoldStart
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.MapTapHoldAllowed))
            return null;
        var point = input.ToWorld(touchPtPixels);
        foreach (var receiver in FindTaps(input, point))
        {
            var name = receiver.SceneObject.Name;
            if (!input.Allows(receiver) || !TutorialManager.Instance.AllowsTap(name))
                continue;
            // A hold that nothing takes becomes a tap, which a tutorial must not count twice.
            var isTap = eventType == MapTap.Event.Tap;
            if (isTap)
                TutorialManager.Instance.OnRegisteredObjectTap(name);
            if (!PublishEvent(receiver, eventType, point))
                continue;
            if (!isTap)
                TutorialManager.Instance.OnRegisteredObjectTap(name);
            return receiver;
        }
        return null;
    }

    /// <summary>Returns whether the position in pixels is on the marker of a place to build.</summary>
    public static bool IsMarkerAt(Vector2 place)
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        return input != null && Live.Exists(FindTaps(input, input.ToWorld(place)).FirstOrDefault() as ExtraMapChange);
    }

    /// <summary>Returns the hint of what a tap on the position in pixels would reach first, or null.</summary>
    internal static HoverHint? FindHint(Vector2 place)
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (input == null || !input.IsEnabled)
            return null;
        var target = FindTaps(input, input.ToWorld(place)).FirstOrDefault(input.Allows);
        return target == null ? null : target.GetComponent<HoverHint>();
    }

    /// <summary>Returns the corners, in pixels, of what can be tapped.</summary>
    internal static (Vector2 Min, Vector2 Max) GetScreenArea(Collider target)
    {
        var (camera, bounds) = (MapSceneManager.Instance.mapInput!.m_MainCamera, target.Bounds);
        return (camera.WorldToScreen(bounds.Min).AsVector2(), camera.WorldToScreen(bounds.Max).AsVector2());
    }

    public static bool PublishEvent(MapTap? target, MapTap.Event eventType, Vector2 hitPt) =>
        target != null && target.OnMapTap(eventType, hitPt);

    /// <summary>Finds what can be tapped at a point in the world, the most important first.</summary>
    private static IEnumerable<MapTap> FindTaps(MapInput input, Vector2 point)
    {
        var hits = new List<ColliderHit>();
        Runtime.Physics.CastAll(hits, point, Vector2.Zero, eye: input.GetComponent<Camera>());
        return hits
            .SelectMany(static hit => hit.Collider.SceneObject.GetComponents<MapTap>())
            .OrderByDescending(static receiver => receiver.mapTapPriority);
    }

    private bool Allows(MapTap receiver) =>
        CurrentPanZoomLimits.Allows(receiver) && MapCondition.CheckConditions(receiver.enableConditions);

    /// <summary>Distinguishes between taps, holds and drags.</summary>
    private sealed class Tap_TapHold_StateMachine
    {
        private const float cMaxTimeForTap = 0.3f;
        private const float cHoldTime = 0.6f;

        private State m_State;
        private float m_StateTime;
        private Vector2 m_TouchDownPosPixels;
        private MapTap? m_TapHoldObject;

        public enum State
        {
            None,
            TouchDown,
            TapHoldDown,

            /// <summary>Nothing takes the hold, so it is still a tap.</summary>
            LongTouchDown,
            WaitForReset,
        }

        /// <summary>Whether the touch is a tap if it ends now.</summary>
        public bool IsTap => m_State is State.TouchDown or State.LongTouchDown;

        public State GetState() => m_State;

        public void OnSingleTouchDown(Vector2 pixels)
        {
            if (m_State != State.None)
                return;
            m_TouchDownPosPixels = pixels;
            Enter(State.TouchDown);
        }

        public void OnSingleTouchUp()
        {
            var isTap = IsTap;
            OnMoveOrMultiTouch();
            if (isTap)
                RaycastForMapTap(m_TouchDownPosPixels, MapTap.Event.Tap);
        }

        public void OnMoveOrMultiTouch()
        {
            if (m_State == State.TapHoldDown)
                EndHold(MapTap.Event.HoldCancel);
            else if (IsTap)
                Enter(State.WaitForReset);
        }

        public void OnZeroTouchesDown()
        {
            if (m_State != State.WaitForReset)
                return;
            m_TapHoldObject = null;
            Enter(State.None);
        }

        public void Update(float seconds)
        {
            m_StateTime += seconds;
            if (m_State == State.TouchDown && m_StateTime > cMaxTimeForTap)
            {
                m_TapHoldObject = RaycastForMapTap(m_TouchDownPosPixels, MapTap.Event.HoldStart);
                Enter(m_TapHoldObject == null ? State.LongTouchDown : State.TapHoldDown);
            }
            else if (m_State == State.TapHoldDown && m_StateTime > cHoldTime)
            {
                EndHold(MapTap.Event.HoldComplete);
            }
        }

        private void EndHold(MapTap.Event how)
        {
            Enter(State.WaitForReset);
            PublishEvent(m_TapHoldObject, how, Vector2.Zero);
        }

        private void Enter(State state) => (m_State, m_StateTime) = (state, 0);
    }
}

using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <remarks>Input goes through the same path as that of a real window.</remarks>
public sealed partial class GameRun
{
    /// <summary>Maximum speed, in pixels per frame, at which an object counts as being at rest.</summary>
    private const float FastestTarget = 2;

    /// <summary>Minimum seconds between taps: of two buttons pressed at once, only the first reacts.</summary>
    private const double WayOfHand = 0.11;

    private double m_LastAct = double.NegativeInfinity;

    /// <summary>Taps the object as soon as it is visible, at rest and not covered.</summary>
    public void Tap(string name, double seconds = Patience) => Tap(AwaitReach(name, seconds, "tap"));

    /// <summary>Moves the mouse to the object as soon as it is visible, at rest and not covered, without a press.</summary>
    public void Point(string name) => Point(AwaitReach(name, Patience, "point at"));

    public void Point(Vector2 place) => Act($"point {place.X} {place.Y}");

    /// <summary>Taps immediately, if the object is visible and not covered. Returns whether it was.</summary>
    public bool TryTap(string name)
    {
        var target = FindAll(name).Find(IsInReach);
        if (target != null)
            Tap(target);
        return target != null;
    }

    /// <summary>Taps a random button that is not covered. Returns whether there was one.</summary>
    public bool TryTapAny(Random chance)
    {
        var buttons = FindButtonsInReach().ToArray();
        if (buttons.Length > 0)
            Tap(buttons[chance.Next(buttons.Length)]);
        return buttons.Length > 0;
    }

    /// <summary>Buttons and other controls within the window that are not covered.</summary>
    public IEnumerable<SceneObject> FindButtonsInReach() => Host.Scenes.FindAll<Control>()
        .Select(static control => control.SceneObject)
        .Where(target => IsWithinWindow(PlaceOf(target)) && IsInReach(target));

    /// <summary>Taps a button in the town's row, which may be behind the arrow.</summary>
    public void TapInDock(string name)
    {
        Until(() => FindAll(name).Exists(IsInReach) || TryTap("Dock/More"), Patience, $"the button {name}");
        Tap(name);
    }

    /// <summary>
    /// Taps a button at one side of the town, after scrolling to it if necessary. It may be shown with the row's rest.
    /// </summary>
    public void TapInColumn(string name)
    {
        ScrollColumnTo(name);
        Tap(name);
    }

    public void ScrollColumnTo(string name)
    {
        var next = 0.0;
        Until(() => FindAll(name).Exists(IsInReach) || Scroll(), Patience, $"the button {name}");

        bool Scroll()
        {
            const double time = 1;
            if (IsAtRest && Runtime.Clock.RealTime >= next
                && (!HudDock.IsOpen && TryTap("Dock/More/icon-next")
                    || TryTap("Arrows/icon-down") || TryTap("Arrows/icon-up")))
                next = Runtime.Clock.RealTime + time;
            return false;
        }
    }

    /// <summary>Taps immediately, even if something covers the object.</summary>
    public void Tap(SceneObject target) => Tap(PlaceOf(target));

    public void Tap(Vector2 place) => Act($"tap {place.X} {place.Y}");

    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3) =>
        Act($"drag {from.X} {from.Y} {to.X} {to.Y} {seconds}");

    public void Drag(SceneObject from, SceneObject to, double seconds = 0.3) =>
        Drag(PlaceOf(from), PlaceOf(to), seconds);

    /// <summary>Moves a finger in an arc around the centre.</summary>
    /// <param name="from">Degrees counterclockwise from the right.</param>
    public void Circle(Vector2 centre, float radius, float from, float to, double seconds = 0.5) =>
        Act($"circle {centre.X} {centre.Y} {radius} {from} {to} {seconds}");

    /// <summary>Swipes across the object if it is visible. Returns whether it was.</summary>
    public bool TrySwipe(string name)
    {
        var target = Find(name);
        if (target == null)
            return false;
        var half = new Vector2(Host.Display.Size.Width / 8f, 0);
        Drag(PlaceOf(target) - half, PlaceOf(target) + half);
        return true;
    }

    public void Press(Key key) => Act($"key {key}");

    /// <param name="steps">Positive values scroll away from the player.</param>
    public void Wheel(Vector2 place, float steps) => Act($"wheel {place.X} {place.Y} {steps}");

    /// <param name="from">Initial distance of the two fingers in pixels.</param>
    public void Pinch(Vector2 centre, float from, float to, double seconds = 0.3) =>
        Act($"pinch {centre.X} {centre.Y} {from} {to} {seconds}");

    public void LoseFocus() => Act("away");

    public void RegainFocus() => Act("back");

    /// <summary>Only for runs without a window.</summary>
    public void Resize(int width, int height) =>
        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(width, height)));

    private void Act(string step)
    {
        for (var script = new InputScript([step]); !script.IsDone; Step())
            script.SendNext(Host);
        m_LastAct = m_Time.Seconds;
    }

    /// <returns>Position of the object.</returns>
    private Vector2 AwaitReach(string name, double seconds, string wish)
    {
        Vector2? before = null;
        Until(IsReady, seconds, $"a chance to {wish} {name}");
        return before!.Value;

        bool IsReady()
        {
            var last = before;
            var target = FindAll(name).Find(IsInReach);
            before = target != null ? PlaceOf(target) : null;
            return (before - last)?.Length() <= FastestTarget;
        }
    }

    /// <summary>
    /// Returns whether a tap would reach the target. On a canvas, it must hit the object or its control; in the world,
    /// no canvas may cover it.
    /// </summary>
    private bool IsInReach(SceneObject target)
    {
        var hit = Host.Pointers.FindAt(PlaceOf(target));
        if (target.Transform as CanvasTransform == null)
            return hit?.Caster as CanvasRayCaster == null && SceneManager.Instance.TakesTaps(target.Scene);
        var control = target.FindAbove<Control>();
        return m_Time.Seconds - m_LastAct >= WayOfHand
            && hit is { } met && met.Target.IsSelfOrBelow(control != null ? control.SceneObject : target);
    }
}

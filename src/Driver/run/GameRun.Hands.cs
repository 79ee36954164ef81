using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <remarks>Everything goes in as a window would report it.</remarks>
public sealed partial class GameRun
{
    /// <summary>Pixels a frame; what is faster is still on its way.</summary>
    private const float FastestTarget = 2;

    /// <summary>Seconds from one button to the next: of two pressed at once, only the first is heard.</summary>
    private const double WayOfHand = 0.11;

    private double m_LastAct = double.NegativeInfinity;

    /// <summary>As soon as it is there, stands still, and nothing lies over it.</summary>
    public void Tap(string name, double seconds = Patience)
    {
        Vector2? before = null;
        Until(IsReady, seconds, $"a chance to tap {name}");
        Tap(before!.Value);

        bool IsReady()
        {
            var last = before;
            var target = FindAll(name).Find(IsInReach);
            before = target != null ? PlaceOf(target) : null;
            return (before - last)?.Length() <= FastestTarget;
        }
    }

    /// <summary>At once, if it is there and nothing lies over it. Answers whether that was so.</summary>
    public bool TryTap(string name)
    {
        var target = FindAll(name).Find(IsInReach);
        if (target != null)
            Tap(target);
        return target != null;
    }

    /// <summary>Any button within reach. Answers whether there was one.</summary>
    public bool TryTapAny(Random chance)
    {
        var buttons = Host.Scenes.FindAll<Control>()
            .Select(static control => control.SceneObject)
            .Where(target => IsWithinWindow(PlaceOf(target)) && IsInReach(target))
            .ToArray();
        if (buttons.Length > 0)
            Tap(buttons[chance.Next(buttons.Length)]);
        return buttons.Length > 0;
    }

    /// <summary>At once, whatever lies over it.</summary>
    public void Tap(SceneObject target) => Tap(PlaceOf(target));

    public void Tap(Vector2 place) => Act($"tap {place.X} {place.Y}");

    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3) =>
        Act($"drag {from.X} {from.Y} {to.X} {to.Y} {seconds}");

    public void Drag(SceneObject from, SceneObject to, double seconds = 0.3) =>
        Drag(PlaceOf(from), PlaceOf(to), seconds);

    /// <summary>Around a point.</summary>
    /// <param name="from">Degrees against the clock, from the right.</param>
    public void Circle(Vector2 centre, float radius, float from, float to, double seconds = 0.5) =>
        Act($"circle {centre.X} {centre.Y} {radius} {from} {to} {seconds}");

    /// <summary>Across what has that name, if it can be seen. Answers whether that was so.</summary>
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

    /// <param name="steps">Away from the player is positive.</param>
    public void Wheel(Vector2 place, float steps) => Act($"wheel {place.X} {place.Y} {steps}");

    /// <param name="from">Pixels between the two fingers.</param>
    public void Pinch(Vector2 centre, float from, float to, double seconds = 0.3) =>
        Act($"pinch {centre.X} {centre.Y} {from} {to} {seconds}");

    public void LoseFocus() => Act("away");

    public void RegainFocus() => Act("back");

    /// <summary>For runs without a window.</summary>
    public void Resize(int width, int height) =>
        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(width, height)));

    private void Act(string step)
    {
        for (var script = new InputScript([step]); !script.IsDone; Step())
            script.SendNext(Host);
        m_LastAct = m_Time.Seconds;
    }

    /// <summary>
    /// On a canvas the finger has to meet the thing, or the control that it is a part of; in the world, no canvas.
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

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Says in one short line what its object is for, while the mouse rests on it: see <see cref="HoverHints"/>. On a canvas,
/// the object or something below it takes rays; in town, it has a <see cref="MapTap"/>.
/// </summary>
public class HoverHint : Component
{
    /// <summary>"" if only code sets a text.</summary>
    [Authored] internal string m_LocId = "";

    /// <summary>Replaces the localized text if it is not null; "" for no hint.</summary>
    public string? ComposedText { get; set; }

    public virtual string Text => ComposedText ?? StringManager.Instance.GetStringOrEmpty(m_LocId);

    /// <summary>Area in pixels of the screen.</summary>
    internal Rect ScreenArea
    {
        get
        {
            var part = PartOfCanvas;
            var (min, max) = part != null
                ? (part.ToScreen(part.Rect.Min), part.ToScreen(part.Rect.Max))
                : MapInput.GetScreenArea(GetComponent<Collider>()!);
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>Null for a thing in town.</summary>
    private CanvasTransform? PartOfCanvas => Transform as CanvasTransform;

    internal bool Covers(Vector2 place) =>
        PartOfCanvas is var part && part != null ? part.Covers(place) : ScreenArea.Contains(place);

    /// <summary>Sets the text for the present state of an object, whether it had a hint or not.</summary>
    public static void Set(SceneObject target, string locId) => Get(target).m_LocId = locId;

    /// <inheritdoc cref="Set"/>
    public static void SetText(SceneObject target, string? text) => Get(target).ComposedText = text;

    private static HoverHint Get(SceneObject target) =>
        target.GetComponent<HoverHint>() is var hint && hint != null ? hint : target.AddComponent<HoverHint>();
}

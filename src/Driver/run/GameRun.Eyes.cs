using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <remarks>
/// An object is found by its own name, or by a path of it and some of its ancestors: "Energy/Amount" is an "Amount"
/// anywhere below an "Energy". The path may begin with the scene's name.
/// </remarks>
public sealed partial class GameRun
{
    /// <summary>Returns active, visible objects within the window; those of the top scene come first.</summary>
    public List<SceneObject> FindAll(string name)
    {
        var names = name.Split('/');
        var roots = Host.Scenes.All.Reverse().SelectMany(static scene => scene.Roots).Concat(Host.Scenes.Survivors);
        return [.. roots.SelectMany(Shown).Where(found => Fits(found, names) && IsWithinWindow(PlaceOf(found)))];
    }

    public SceneObject? Find(string name) => FindAll(name).FirstOrDefault();

    public bool Sees(string name) => FindAll(name).Count > 0;

    /// <summary>Waits until the object is visible.</summary>
    public SceneObject Await(string name, double seconds = Patience)
    {
        Until(() => Sees(name), seconds, $"the object {name}");
        return Find(name)!;
    }

    /// <summary>Waits for the object, and returns the first text on or below it.</summary>
    public string Text(string name) => TextsBelow(Await(name)).FirstOrDefault() ?? "";

    /// <summary>All visible texts of the top scene.</summary>
    public List<string> Texts() => [.. (Host.Scenes.Active?.Roots ?? []).SelectMany(TextsBelow)];

    /// <summary>
    /// Centre of the object's rectangle, or else its first collider, or else its position; in pixels from the window's
    /// lower left corner.
    /// </summary>
    public Vector2 PlaceOf(SceneObject target)
    {
        var (place, canvas) = (target.Transform as CanvasTransform, target.FindAbove<Canvas>());
        if (place != null && canvas != null)
            return ToScreen(place.ToWorld(new Vector3(place.Rect.Min + place.Rect.Size / 2, 0)), canvas.EventCamera);
        var collider = target.FindBelow<Collider>();
        return PlaceOf(collider != null ? collider.Bounds.Centre : target.Transform.Position);
    }

    /// <summary>Position of a world point in the window, through the main camera.</summary>
    public Vector2 PlaceOf(Vector3 point) => ToScreen(point, Host.Drawing.MainCamera);

    private static Vector2 ToScreen(Vector3 point, Camera? camera) =>
        (camera == null ? point : camera.WorldToScreen(point)).AsVector4().AsVector2();

    private bool IsWithinWindow(Vector2 place) => Host.Display.SafeArea.Contains(place);

    private static IEnumerable<SceneObject> Shown(SceneObject top) =>
        top.IsActive && !top.Components.Any(Hides) ? top.Children.SelectMany(Shown).Prepend(top) : [];

    private static bool Hides(Component part) =>
        part switch { CanvasGroup group => group.Alpha <= 0, Canvas canvas => !canvas.IsOn, _ => false };

    private static IEnumerable<string> TextsBelow(SceneObject top) =>
        Shown(top)
            .SelectMany(static part => part.Components)
            .Select(static part => part switch
            {
                Label { IsOn: true } label => label.Text,
                WorldLabel { IsOn: true } label => label.Text,
                _ => "",
            })
            .Where(static text => text.Length > 0);

    private static bool Fits(SceneObject found, string[] names)
    {
        if (found.Name != names[^1])
            return false;
        var left = names.Length - 1;
        for (var above = found.Parent; above != null && left > 0; above = above.Parent)
            left -= above.Name == names[left - 1] ? 1 : 0;
        return left == 0 || left == 1 && found.Scene?.Name == names[0];
    }
}

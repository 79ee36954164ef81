/*
 * Measures the labels on the screen and describes in words what is wrong with them. FindFaults
 * collects the visible labels, and FaultsOf compares the ink of each, which is the area of its
 * visible letters, with its box, the window, the paper behind it and the other labels. All these
 * areas go through OnScreen first, so that they share the coordinates of the screen.
 */
using System.Numerics;
using Marrowick.Desktop;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Finds fault with the texts that are on the screen. Lengths are pixels of a window that is 1000 high.
/// </summary>
internal sealed class Proofreader(GameRun run)
{
    private const float SmallestSize = 18;
    /// <summary>
    /// Holds allows twice this sideways and six times this up and down; Overlap allows it once.
    /// </summary>
    private const float Tolerance = 1;

    /// <summary>Windows that are narrower than the drawings show everything smaller.</summary>
    private float Zoom => Math.Min(Window.Height / 1000, Window.Width / 1600);

    private Rect Window => run.Host.Display.SafeArea;

    /// <summary>
    /// The labels are gathered at once, but the faults are worked out while the caller enumerates.
    /// Do that before the game runs on, or the measures belong to a later frame.
    /// </summary>
    public IEnumerable<string> FindFaults()
    {
        var labels = run.Host.Scenes.FindAll<Label>().FindAll(IsSeen);
        Assert.NotEmpty(labels);
        return labels.SelectMany(label => FaultsOf(label, labels).Select(fault => $"\"{label.Text}\" {fault}"));
    }

    /// <summary>
    /// Two visible neighbours on different lines mean that a word was split. Texts with a hyphen
    /// are exempt, as they may break there. A single letter gives an empty range, hence no break.
    /// </summary>
    private static bool HasBrokenWord(TextBlock block) => !block.Text.Contains('-') && Enumerable
        .Range(1, block.LetterCount - 1)
        .Select(i => (Before: block.LetterAt(i - 1), Next: block.LetterAt(i)))
        .Any(static pair => pair.Before.IsVisible && pair.Next.IsVisible && pair.Before.Line != pair.Next.Line);

    private static bool IsCut(TextBlock block) => !block.LetterAt(block.LetterCount - 1).IsVisible;

    /// <summary>
    /// Names may occur more than once, so the label's own object must be among those found.
    /// </summary>
    private bool IsSeen(Label label) =>
        label.IsOn && label.Text.Length > 0 && run.FindAll(label.SceneObject.Name).Contains(label.SceneObject);

    private IEnumerable<string> FaultsOf(Label label, List<Label> all)
    {
        var (block, ink) = (label.Block, InkOf(label));
        // Carries a line as long as the letter size to the screen. With a safe area of 1280 by
        // 720, Zoom is min(0.72, 0.8) = 0.72, so a size of 18 takes about 13 pixels.
        var size = OnScreen(label.Transform, new Rect(0, 0, block.Size, 0)).Size.Length() / Zoom;
        if (label.Text.Contains(StringManager.kMissingStringPlaceholder))
            yield return "is missing";
        if (size < SmallestSize - 0.1f)
            yield return $"is only {size:0.#} high";
        if (IsCut(block) || HasBrokenWord(block))
            yield return "is cut";
        if (!Holds(OnScreen(label.Transform, block.Area), ink))
            yield return "is larger than its box";
        // What is in a scroll view may lie outside, as the player can scroll to it.
        if (label.SceneObject.FindAbove<ScrollView>() == null && !Holds(Window, ink))
            yield return "leaves the window";
        if (PaperOf(label) is { } paper && (ink.X < paper.X || ink.Max.X > paper.Max.X))
            yield return "is wider than its paper";
        // Labels of other scenes are left out, since one window may cover another. An overlapping
        // pair is reported twice, once from either side.
        foreach (var other in all.Where(other => other != label && other.SceneObject.Scene == label.SceneObject.Scene))
        {
            if (Overlap(ink, InkOf(other)))
                yield return $"lies on \"{other.Text}\"";
        }
    }

    /// <summary>A layout gives a text all the room that it asks for, whether there is so much or not.</summary>
    private static Rect? PaperOf(Label label)
    {
        // Climbs from the parent, so the nearest of these four wins. Without one there is no paper
        // to compare with.
        var paper = label.SceneObject.Parent;
        while (paper != null && paper.Name is not ("Panel" or "Card" or "Tray" or "Chip"))
            paper = paper.Parent;
        return paper == null
            ? null
            : OnScreen((CanvasTransform)paper.Transform, ((CanvasTransform)paper.Transform).Rect);
    }

    private static Rect InkOf(Label label)
    {
        var boxes = Enumerable.Range(0, label.Block.LetterCount).Select(label.Block.LetterAt)
            .Where(static letter => letter.IsVisible).Select(static letter => letter.Box).ToArray();
        return OnScreen(label.Transform, Around([.. boxes.SelectMany(static box => new[] { box.Min, box.Max })]));
    }

    private static Rect OnScreen(CanvasTransform place, Rect local)
    {
        var camera = place.SceneObject.FindAbove<Canvas>()!.EventCamera;
        // Two opposite corners are enough, because Around sorts them again if the place is turned
        // or mirrored. Without a camera, the world point is used as the screen point.
        return Around([.. new[] { local.Min, local.Max }
            .Select(corner => place.ToWorld(new Vector3(corner, 0)))
            .Select(point => (camera == null ? point : camera.WorldToScreen(point)).AsVector4().AsVector2())]);
    }

    /// <summary>
    /// Needs at least one point: Aggregate without a seed throws on an empty array.
    /// </summary>
    private static Rect Around(Vector2[] points)
    {
        var (min, max) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>Accents and icons may stand a little above and below their line.</summary>
    private static bool Holds(Rect box, Rect ink) =>
        ink.X >= box.X - 2 * Tolerance && ink.Max.X <= box.Max.X + 2 * Tolerance
        && ink.Y >= box.Y - 6 * Tolerance && ink.Max.Y <= box.Max.Y + 6 * Tolerance;

    /// <summary>
    /// The difference is the size of the common area, and negative where the two are apart. Spans 0
    /// to 10 and 9.5 to 20 share 0.5, which is no overlap yet.
    /// </summary>
    private static bool Overlap(Rect one, Rect other) =>
        Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) is { X: > Tolerance, Y: > Tolerance };
}

using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Finds layout errors of visible texts, on canvases and in the world. Lengths are pixels.</summary>
internal sealed class Proofreader(GameRun run)
{
    /// <summary>Minimum font size at the reference resolution.</summary>
    private const float SmallestSize = 18;

    /// <summary>Font size of texts that are scaled up from zero when they appear.</summary>
    private const float HiddenSize = 0.5f;

    /// <summary>Name of a text that is hidden behind the level's clock.</summary>
    private const string Covered = "Over";

    /// <summary>Accents and icons may extend slightly above and below their line.</summary>
    private static readonly Vector2 s_Tolerance = new(2, 6);

    private Rect Window => run.Host.Display.SafeArea;

    private float Zoom => Math.Min(Window.Height / 1000, Window.Width / 1600);

    public IEnumerable<string> FindFaults()
    {
        var scenes = run.Host.Scenes;
        var texts = scenes.FindAll<Label>().Select(static label => new Text(label, label.Block))
            .Concat(scenes.FindAll<WorldLabel>().Select(static label => new Text(label, label.Block)))
            .Where(IsSeen).ToList();
        return texts.Count == 0
            ? ["There is nothing to read."]
            : texts.SelectMany(text => FaultsOf(text, texts).Select(fault => $"\"{text.Block.Text}\" {fault}"));
    }

    private bool IsSeen(Text text) =>
        text.Host.IsOn && !string.IsNullOrWhiteSpace(text.Block.Text) && text.Object.Name != Covered
        && run.FindAll(text.Object.Name).Contains(text.Object) && SizeOf(text) > HiddenSize;

    private float SizeOf(Text text) =>
        OnScreen(text.Object, new Rect(0, 0, text.Block.Size, 0)).Size.Length() / Zoom;

    private IEnumerable<string> FaultsOf(Text text, List<Text> all)
    {
        var (block, ink) = (text.Block, InkOf(text));
        var size = SizeOf(text);
        if (block.Text.Contains(StringManager.kMissingStringPlaceholder))
            yield return "is missing";
        if (size < SmallestSize - 0.1f)
            yield return $"is only {size:0.#} high";
        if (text.IsCut || text.HasBrokenWord)
            yield return "is cut";
        if (block.Area.Width > 0 && !Holds(OnScreen(text.Object, block.Area), ink))
            yield return "is larger than its box";
        if (PaperOf(text.Object) is { } paper && (ink.X < paper.X || ink.Max.X > paper.Max.X))
            yield return "is wider than its paper";
        if (text.IsOnCanvas && !text.IsScrolled && !Holds(Window, ink))
            yield return "leaves the window";
        foreach (var other in all.Where(other => other != text && other.IsBeside(text) && LiesOn(text, other)))
            yield return $"lies on \"{other.Block.Text}\"";
    }

    /// <summary>What is scrolled out of a list lies only on texts of that list.</summary>
    private bool LiesOn(Text text, Text other)
    {
        var (list, otherList) = (text.List, other.List);
        return list == otherList
            ? Overlap(InkOf(text), InkOf(other))
            : Overlap(InkWithin(list, text), InkWithin(otherList, other));
    }

    private Rect InkWithin(ScrollView? list, Text text)
    {
        var ink = InkOf(text);
        if (list == null)
            return ink;
        var view = list.Viewport == null ? (CanvasTransform)list.SceneObject.Transform : list.Viewport;
        var seen = OnScreen(view.SceneObject, view.Rect);
        var min = Vector2.Max(ink.Min, seen.Min);
        var size = Vector2.Max(Vector2.Min(ink.Max, seen.Max) - min, Vector2.Zero);
        return new Rect(min.X, min.Y, size.X, size.Y);
    }

    /// <summary>
    /// Area that the text must stay within. Layouts give a text as much space as it asks for, even if there is too
    /// little. Scrolled content may extend beyond its panel.
    /// </summary>
    private Rect? PaperOf(SceneObject? part) =>
        part == null || part.GetComponent<ScrollView>() != null ? null
        : part.Name is "Panel" or "Card" or "Tray" or "Chip" && part.Transform as CanvasTransform is var paper
            && paper != null
            ? OnScreen(part, paper.Rect)
            : PaperOf(part.Parent);

    private Rect InkOf(Text text) => OnScreen(text.Object, Around(
        [.. text.Letters.Where(static letter => letter.IsVisible).SelectMany(static letter => Corners(letter.Box))]));

    private Rect OnScreen(SceneObject part, Rect local)
    {
        var canvas = part.FindAbove<Canvas>();
        var camera = canvas != null ? canvas.EventCamera : run.Host.Drawing.MainCamera;
        return Around([.. Corners(local)
            .Select(corner => part.Transform.ToWorld(new Vector3(corner, 0)))
            .Select(point => (camera == null ? point : camera.WorldToScreen(point)).AsVector4().AsVector2())]);
    }

    private static Vector2[] Corners(Rect box) => [box.Min, box.Max];

    private static Rect Around(Vector2[] points)
    {
        var (min, max) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    private static bool Holds(Rect box, Rect ink) =>
        Vector2.Max(box.Min - ink.Min, ink.Max - box.Max) - s_Tolerance is { X: <= 0, Y: <= 0 };

    private static bool Overlap(Rect one, Rect other) =>
        Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) is { X: > 1, Y: > 1 };

    private sealed record Text(Component Host, TextBlock Block)
    {
        public SceneObject Object => Host.SceneObject;

        public bool IsOnCanvas => Live.Exists(Host as Label);

        /// <summary>Whether the player can scroll it into view.</summary>
        public bool IsScrolled => Live.Exists(List);

        public ScrollView? List => Object.FindAbove<ScrollView>();

        public IEnumerable<TextLetter> Letters => Enumerable.Range(0, Block.LetterCount).Select(Block.LetterAt);

        public bool IsCut => Block.Overflow != TextOverflow.Show && !Letters.Last().IsVisible;

        public bool HasBrokenWord => !Block.Text.Contains('-') && Letters.Zip(Letters.Skip(1))
            .Any(static pair => pair.First.IsVisible && pair.Second.IsVisible && pair.First.Line != pair.Second.Line);

        /// <summary>Returns whether the two texts should not overlap.</summary>
        public bool IsBeside(Text other) => Object.Scene == other.Object.Scene && IsOnCanvas == other.IsOnCanvas
            && WindowOf(Object) == WindowOf(other.Object);

        /// <summary>Owner of a backdrop that darkens or hides everything behind it; null for the screen itself.</summary>
        private static SceneObject? WindowOf(SceneObject? part) =>
            part == null || part.FindChild("Shade") != null || part.FindChild("brisko-banner") != null
                ? part
                : WindowOf(part.Parent);
    }
}

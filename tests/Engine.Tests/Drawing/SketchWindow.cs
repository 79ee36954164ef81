namespace Marrowick.Engine.Tests;

/// <summary>A window that writes down what is drawn instead of drawing it.</summary>
internal sealed class SketchWindow : IWindow, IGraphics
{
    public (int Width, int Height) Size { get; set; } = (1600, 1000);

    public IGraphics Graphics => this;

    public bool TakesText { get; set; }

    /// <summary>What each camera has drawn in the last frame.</summary>
    public List<(View View, string Materials)> Drawn { get; } = [];

    public void TakeEvents(Action<PlatformEvent> take) { }

    public void Begin(int width, int height) => Drawn.Clear();

    public void Draw(in View view, VertexBatch batch) =>
        Drawn.Add((view, string.Join(' ', batch.Runs.ToArray().Select(Describe))));

    public void Load(Texture texture) { }

    public void Present() { }

    public Picture TakePicture() => throw new NotSupportedException();

    public void Dispose() { }

    /// <summary>The material and how many rectangles are drawn with it.</summary>
    private static string Describe(DrawRun run) =>
        $"{(run.Material == null ? "plain" : run.Material.Name)}:{run.Count / 6}";
}

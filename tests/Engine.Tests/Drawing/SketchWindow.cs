namespace Marrowick.Engine.Tests;

/// <summary>Window that records draw calls instead of drawing.</summary>
internal sealed class SketchWindow : IWindow, IGraphics
{
    public (int Width, int Height) Size { get; set; } = (1600, 1000);

    public IGraphics Graphics => this;

    public bool TakesText { get; set; }

    /// <summary>Draw calls of the last frame by camera.</summary>
    public List<(View View, string Materials)> Drawn { get; } = [];

    public void TakeEvents(Action<PlatformEvent> take) { }

    public void Begin(int width, int height) => Drawn.Clear();

    public void Draw(in View view, VertexBatch batch) =>
        Drawn.Add((view, string.Join(' ', batch.Runs.ToArray().Select(Describe))));

    public void Load(Texture texture) { }

    public void Present() { }

    public Picture TakePicture() => throw new NotSupportedException();

    public void Dispose() { }

    /// <summary>Material and number of rectangles.</summary>
    private static string Describe(DrawRun run) =>
        $"{(run.Material == null ? "plain" : run.Material.Name)}:{run.Count / 6}";
}

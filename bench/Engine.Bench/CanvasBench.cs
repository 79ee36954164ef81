/*
 * Builds one canvas in Start and reuses it in every measurement. AddRow nests line layouts three
 * deep (window, row, text column), and each row adds eight images, so 37 rows give 296 besides the
 * window. The benchmarks either change one element and ask only for the layout, or step the host
 * for a whole frame. AddImage and AddLayout return the scene object, so calls can be nested into a
 * tree.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>Measures a canvas with 300 elements: 37 rows in a window, each with its own button and column.</summary>
[MemoryDiagnoser]
public class CanvasBench
{
    private const int Rows = 37;

    private EngineHost m_Host = null!;
    private LayoutInputs m_Changing = null!;

    [GlobalSetup]
    public void Start()
    {
        m_Host = new EngineHost(new HostOptions());
        var canvas = SceneObject.Create("canvas", transform: new CanvasTransform()).AddComponent<Canvas>();
        canvas.SceneObject.AddComponent<CanvasRayCaster>();
        var window = AddLayout<ColumnLayout>(AddImage(canvas.SceneObject));
        window.AddComponent<ContentFitter>().FitsHeight = true;
        for (var i = 0; i < Rows; i++)
            AddRow(window);
        // Runs the first frame with all the new objects here, so that its cost stays out of the
        // measurements.
        m_Host.Step();
    }

    [GlobalCleanup]
    public void End() => m_Host.Dispose();

    /// <summary>Layout after one element has changed its size.</summary>
    [Benchmark]
    public void LayOutAfterOneChange()
    {
        // Alternates between widths 50 and 60, so every call sets a width other than the current
        // one. Setting a constant would leave nothing to lay out again after the first call.
        m_Changing.Preferred = new Vector2(m_Changing.Preferred.X == 50 ? 60 : 50, 20);
        m_Host.Canvases.UpdateNow();
    }

    [Benchmark]
    public void QuietFrame() => m_Host.Step();

    /// <summary>Frame with a pressed finger, including the hit test.</summary>
    [Benchmark]
    public void FrameUnderFinger()
    {
        m_Host.Send(new PlatformEvent(PlatformEventKind.PointerDown, Position: new Vector2(600, 300)));
        m_Host.Step();
    }

    private void AddRow(SceneObject window)
    {
        var row = AddLayout<RowLayout>(AddImage(window));
        AddImage(row);
        var texts = AddLayout<ColumnLayout>(AddImage(row));
        AddImage(texts);
        // Each row overwrites the field, so after Start it holds the element of the last row.
        m_Changing = AddImage(texts).AddComponent<LayoutInputs>();
        var button = AddImage(row);
        button.AddComponent<Button>();
        AddImage(AddImage(button));
    }

    private static SceneObject AddImage(SceneObject parent)
    {
        var made = SceneObject.Create("part", parent);
        made.AddComponent<Image>();
        return made;
    }

    private static SceneObject AddLayout<T>(SceneObject owner) where T : LineLayout, new()
    {
        var layout = owner.AddComponent<T>();
        layout.ControlsWidth = layout.ControlsHeight = layout.ExpandsWidth = true;
        return owner;
    }
}

namespace Marrowick.Engine;

/// <summary>
/// What the components of an object mean to the canvas on which it lies. Those that are off mean nothing.
/// </summary>
internal readonly struct CanvasPart
{
    public readonly Canvas? Canvas;
    public readonly CanvasGroup? Group;
    public readonly IClip? Clip;
    public readonly CanvasElement? Element;
    public readonly OutlineEffect? Outline;

    public CanvasPart(SceneObject part)
    {
        foreach (var component in part.ComponentList)
        {
            switch (component)
            {
                case CanvasElement { IsOn: true } element:
                    Element = element;
                    Clip = element as ImageMask ?? Clip;
                    break;
                case CanvasGroup { IsOn: true } group:
                    Group = group;
                    break;
                case ClipRectangle { IsOn: true } clip:
                    // A mask keeps to the same rectangle.
                    Clip ??= clip;
                    break;
                case OutlineEffect { IsOn: true } outline:
                    Outline = outline;
                    break;
                // One that is off hides what lies below it.
                case Canvas canvas:
                    Canvas = canvas;
                    break;
            }
        }
    }
}

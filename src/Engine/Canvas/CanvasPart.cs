using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>The enabled components of an object that matter for drawing its canvas.</summary>
internal readonly struct CanvasPart
{
    public readonly Canvas? Canvas;
    public readonly CanvasGroup? Group;
    public readonly IClip? Clip;
    public readonly CanvasElement? Element;
    public readonly OutlineEffect? Outline;

    public CanvasPart(SceneObject part)
    {
        // The first one is the transform.
        foreach (var component in CollectionsMarshal.AsSpan(part.ComponentList)[1..])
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
                    // A mask on the same object clips to the same rectangle.
                    Clip ??= clip;
                    break;
                case OutlineEffect { IsOn: true } outline:
                    Outline = outline;
                    break;
                // A disabled canvas hides everything below it.
                case Canvas canvas:
                    Canvas = canvas;
                    break;
            }
        }
    }
}

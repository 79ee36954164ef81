using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What effects over the whole screen are made of. Scenes need to bring nothing for them.</summary>
internal static class FullScreenCanvas
{
    private const string CaptionFont = "Fonts/Strong";
    private const float CaptionSize = 44;

    /// <summary>A new object with the effect on it.</summary>
    public static T Make<T>(string name) where T : Component, new()
    {
        var holder = SceneObject.Create(name, transform: new CanvasTransform());
        holder.AddComponent<Canvas>();
        return holder.AddComponent<T>();
    }

    /// <summary>One that belongs to the town goes with it.</summary>
    public static T MakeInTown<T>(string name) where T : Component, new()
    {
        var effect = Make<T>(name);
        var town = MapSceneManager.Instance.mapInput;
        if (town != null && town.SceneObject.Scene is { } scene)
            Runtime.Scenes.Move(effect.SceneObject, scene);
        return effect;
    }

    /// <summary>Lies before what the main camera sees.</summary>
    public static Canvas PutBeforeMainCamera(Component effect)
    {
        var canvas = effect.GetComponent<Canvas>()!;
        canvas.Mode = CanvasMode.Camera;
        canvas.Camera = Runtime.Drawing.MainCamera;
        canvas.SortingLayer = SortingLayer.Named("UI");
        return canvas;
    }

    /// <summary>Black, over all of what is above it. It takes no taps.</summary>
    public static Image AddSheet(SceneObject parent, string name)
    {
        var sheet = Stretch(name, parent).AddComponent<Image>();
        (sheet.Colour, sheet.TakesRays) = (Colour.Black, false);
        return sheet;
    }

    /// <summary>In the middle, still hidden.</summary>
    public static Label AddCaption(SceneObject parent)
    {
        var caption = Write(Stretch("text", parent));
        caption.Block.Wraps = true;
        caption.SceneObject.IsActive = false;
        return caption;
    }

    /// <param name="place">Of its middle, in shares of the screen.</param>
    public static Label AddCaption(SceneObject parent, Vector2 place, Colour colour)
    {
        var point = new CanvasTransform { AnchorMin = place, AnchorMax = place, SizeDelta = Vector2.Zero };
        var caption = Write(SceneObject.Create("text", parent, point));
        (caption.Colour, caption.Block.Wraps) = (colour, false);
        return caption;
    }

    private static Label Write(SceneObject place)
    {
        var caption = place.AddComponent<Label>();
        caption.TakesRays = false;
        var block = caption.Block;
        (block.Font, block.Size) = (Runtime.Bundles.BuiltIn.Load<Font>(CaptionFont), CaptionSize);
        (block.Horizontal, block.Vertical) = (HorizontalAlignment.Centre, VerticalAlignment.Middle);
        return caption;
    }

    private static SceneObject Stretch(string name, SceneObject parent)
    {
        var place = new CanvasTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        return SceneObject.Create(name, parent, place);
    }
}

using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Building blocks for full-screen effects, which need nothing in the scene.</summary>
internal static class FullScreenCanvas
{
    private const string CaptionFont = "Fonts/Strong";
    private const float CaptionSize = 44;

    public static T Make<T>(string name) where T : Component, new()
    {
        var holder = SceneObject.Create(name, transform: new CanvasTransform());
        holder.AddComponent<Canvas>();
        return holder.AddComponent<T>();
    }

    /// <summary>Creates an effect that is destroyed with the town.</summary>
    public static T MakeInTown<T>(string name) where T : Component, new()
    {
        var effect = Make<T>(name);
        var town = MapSceneManager.Instance.mapInput;
        if (town != null && town.SceneObject.Scene is { } scene)
            Runtime.Scenes.Move(effect.SceneObject, scene);
        return effect;
    }

    /// <summary>Places the effect's canvas in front of the main camera's view.</summary>
    public static Canvas PutBeforeMainCamera(Component effect)
    {
        var canvas = effect.GetComponent<Canvas>()!;
        canvas.Mode = CanvasMode.Camera;
        canvas.Camera = Runtime.Drawing.MainCamera;
        canvas.SortingLayer = SortingLayer.Named("UI");
        return canvas;
    }

    /// <summary>Adds a black sheet that fills its parent and ignores taps.</summary>
    public static Image AddSheet(SceneObject parent, string name)
    {
        var sheet = Stretch(name, parent).AddComponent<Image>();
        (sheet.Colour, sheet.TakesRays) = (Colour.Black, false);
        return sheet;
    }

    /// <summary>Adds a hidden caption in the centre.</summary>
    public static Label AddCaption(SceneObject parent)
    {
        var caption = Write(Stretch("text", parent));
        caption.Block.Wraps = true;
        caption.SceneObject.IsActive = false;
        return caption;
    }

    /// <param name="place">Centre of the caption on the screen, from 0 to 1.</param>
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

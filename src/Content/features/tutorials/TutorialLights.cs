/*
 * Builds three tutorial prefabs, an arrow and two spotlights, and stores them in the bundle named
 * by TutorialConfigLoader. Add runs once per build: AddArrow and AddLight each draft a root
 * object, hang parts below it with Part, and hand those parts to the game component on the root.
 * Both end in Finish, which has to come last because it sets the layer on the whole tree before
 * storing it.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Arrow, and two spotlights that keep one thing bright: a circle, and one that is stretched to a rectangle. At scale 1
/// both are 164 drawing pixels wide and high.
/// </summary>
internal sealed class TutorialLights(ContentBuild build)
{
    /// <summary>Layer that only the tutorial camera draws.</summary>
    public const string Layer = "Tutorial";

    /// <summary>
    /// Lesson divides card sizes by this to get a spotlight scale: 850 pixels with 1.15 air give
    /// 850 * 1.15 / 164, about 5.96. It must match the drawings, or lights miss their cards.
    /// </summary>
    public const float Width = 164;

    private static readonly Colour s_Dusk = Colour.Parse("#38265C").WithAlpha(0.5f);

    private readonly Artwork m_Art = build.Art("tutorials");

    public static void PutOnLayer(SceneObject made) =>
        RenderLayers.SetLayerRecursively(made, ObjectLayers.Named(Layer));

    public void Add()
    {
        AddArrow();
        AddLight(TutorialHighlight.TutorialHighlightPrefabName, "light", isSliced: false);
        AddLight(TutorialHighlight.TutorialHighlightSlicePrefabName, "light-box", isSliced: true);
    }

    private static SceneObject Part(string name, SceneObject parent, float scale = 1)
    {
        var part = SceneObject.Draft(name, parent);
        part.Transform.LocalScale = new Vector3(scale, scale, 1);
        return part;
    }

    private void AddArrow()
    {
        const float way = 0.12f;
        var arrow = SceneObject.Draft(TutorialArrow.TutorialArrowPrefabName);
        var component = arrow.AddComponent<TutorialArrow>();
        component.ArrowRootGameObject = Part("Root", arrow);
        component.ArrowNodeGameObject = Part("Node", component.ArrowRootGameObject);
        var body = Part("Body", component.ArrowNodeGameObject);
        var picture = body.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (m_Art.SpriteOf("arrow"), 3);
        // The clip moves only Body, from 0 to -0.12 at 420 and back at 840, so it loops without a
        // jump and leaves the transforms of Root and Node alone.
        arrow.AddComponent<Animator>().Data = build.Bundle(TutorialConfigLoader.BundleName).Add(
            "tutorial_arrow_clips", new AnimatorData().AddState("beckon", new ClipDraft(arrow)
                .Move(body, (0, default), (420, new Vector2(-way, 0), Ease.InOutSine), (840, default, Ease.InOutSine))
                .Finish(), loops: true));
        Finish(arrow);
    }

    private void AddLight(string name, string drawing, bool isSliced)
    {
        var light = SceneObject.Draft(name);
        var component = light.AddComponent<TutorialHighlight>();
        component.OverlayGameObject = Part("Dusk", light);
        var dusk = component.OverlayGameObject.AddComponent<SpriteRenderer>();
        (dusk.Sprite, dusk.Colour, dusk.Masking) = (m_Art.SpriteOf("dusk"), s_Dusk, Masking.Outside);
        component.SpotlightRootGameObject = Part("Spot", light);
        var spot = component.SpotlightRootGameObject;
        // Fine shrinks all below it, so with Spot at scale 1 the rectangle measures Width /
        // ScaleOfRectangle; Spot has to be enlarged by that factor to reach Width.
        if (isSliced)
            spot = Part("Fine", spot, 1 / TutorialHighlight.ScaleOfRectangle);
        component.SpotlightMaskGameObject = Part("Hole", spot);
        Show<SpriteMask>(component.SpotlightMaskGameObject, drawing);
        // As a child of Hole, the edge follows each move and stretch of the mask.
        component.SpotlightFeatherGameObject = Part("Edge", component.SpotlightMaskGameObject);
        Show<SpriteRenderer>(component.SpotlightFeatherGameObject, $"{drawing}-edge").SortingOrder = 1;
        Finish(light);

        T Show<T>(SceneObject part, string picture) where T : SpriteRenderer, new()
        {
            var shown = part.AddComponent<T>();
            shown.Sprite = m_Art.SpriteOf(picture);
            // Only the rectangle gets an explicit size; the circle keeps that of its sprite.
            if (isSliced)
                shown.Size = new Vector2(Width / Artwork.PixelsPerUnit);
            return shown;
        }
    }

    private void Finish(SceneObject made)
    {
        PutOnLayer(made);
        build.Bundle(TutorialConfigLoader.BundleName).Add(made.Name, made);
    }
}

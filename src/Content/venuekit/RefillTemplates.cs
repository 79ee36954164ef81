/*
 * Builds three effect templates in code and stores each in the bundle that its asset path names.
 * Add is the entry point: it makes the thrown object itself, then has AddNotice and AddRings make
 * the others. Each template is drafted under the name in its path and added under that same name,
 * so path and template stay in step.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Effects of a guest who fills all dispensers: a thrown object, rings, and a word at each dispenser.
/// </summary>
/// <param name="portraits">Faces of the guests.</param>
internal sealed class RefillTemplates(ContentWriter content, Artwork art, Artwork portraits)
{
    private static readonly SortingLayer s_Layer = SortingLayer.Named("World UI Overlay");

    public void Add()
    {
        // The exclamation marks check nothing at run time, so each path used here must have both a
        // name and a bundle.
        var path = AssetInBundle.kRefillTimedDispenserProjectilePath;
        var thrown = SceneObject.Draft(path.name!);
        var picture = thrown.AddComponent<SpriteRenderer>();
        picture.Sprite = art.SpriteOf("guest-sparkle");
        thrown.AddComponent<SpriteComponentView>().m_Component.renderer = picture;
        thrown.AddComponent<LeavesAfterimage>().m_Picture = picture;
        content.Bundle(path.bundle!).Add(thrown.Name, thrown);
        AddNotice(AssetInBundle.kRefillTimedDispenserNotificationPath);
        AddRings(AssetInBundle.kRefillTimedDispenserSourcePath);
    }

    private void AddNotice(AssetPath path)
    {
        var bundle = content.Bundle(path.bundle!);
        var notice = SceneObject.Draft(path.name!);
        // The clip animates this child, not the root, so the notice can be placed anywhere while
        // word and face move within it.
        var word = SceneObject.Draft("Word", notice);
        var text = word.AddComponent<WorldLabel>();
        // Trays are close together.
        (TextStyle.Number with { Size = 22, Contour = Palette.Ink, ContourWidth = 5 })
            .ApplyTo(text.Block, 1 / Artwork.PixelsPerUnit);
        (text.Size, text.SortingLayer, text.Colour) = (new(3.8f, 0.6f), s_Layer, Colour.Parse("#E6FFF4"));
        // He is the only one who does it. Above the word, whose length depends on the language.
        var face = SceneObject.Draft("Finn", word);
        // As a child of the word, the face shares its scaling: at the peak of 1.2 it sits 0.54
        // above the word instead of 0.45.
        face.Transform.LocalPosition = new Vector3(0, 0.45f, 0);
        face.Transform.LocalScale = new Vector3(0.48f, 0.48f, 1);
        var picture = face.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) = (portraits.SpriteOf("finn-default"), s_Layer);
        notice.AddComponent<Animator>().Data = bundle.Add($"{notice.Name}_clips", new AnimatorData()
            .AddState("show", new ClipDraft(notice)
                .Scale(word, (0, 0.3f), (140, 1.2f), (230, 1), (2250, 1), (2400, 0))
                // Below what the cook says.
                .Move(word, (0, new(0, 0.5f)), (2400, new(0, 0.75f)))
                .Finish()));
        bundle.Add(notice.Name, notice);
    }

    private void AddRings(AssetPath path)
    {
        var rings = SceneObject.Draft(path.name!);
        var burst = rings.AddComponent<ParticleEmitter>();
        (burst.Bursts, burst.Duration, burst.SortingLayer) = ([new Burst(0, 10)], 0.1f, s_Layer);
        // The rings are a burst of sparkles, not drawn circles. At speed 2.4, lives of 0.4 to 0.6
        // carry them about 0.96 to 1.44 outwards.
        burst.Sprites = [art.SpriteOf("guest-sparkle")];
        (burst.Opening, burst.Life, burst.Speed) = (180, new Spread(0.4f, 0.6f), 2.4f);
        (burst.Size, burst.SizeOverLife) = (
            new Spread(0.6f, 0.9f), new Curve(new CurveKey(0, 0.4f), new CurveKey(0.3f, 1.1f), new CurveKey(1, 0)));
        content.Bundle(path.bundle!).Add(rings.Name, rings);
    }
}

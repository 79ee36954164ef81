using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Scaffolds around places under construction.</summary>
/// <param name="art">Drawings of the folder "building".</param>
internal sealed class Scaffolds(BundleDraft bundle, Artwork art)
{
    // Animations of the scaffold, and of the balloons on it when the work is done.
    public const string Working = "Working", Falling = "Falling", Floating = "Floating", Leaving = "Leaving";

    /// <param name="size">"small" or "large".</param>
    public SkeletonData MakeScaffold(string size)
    {
        var scaffold = new SkeletonDraft().Bone("frame", "").Bone("dust", "frame")
            .Slot("frame", "frame", art.SpriteOf($"scaffold-{size}-covered"))
            .Picture("frame", "falling", art.SpriteOf($"scaffold-{size}-dropping"))
            .Picture("frame", "bare", art.SpriteOf($"scaffold-{size}-bare"))
            .Slot("dust", "dust", art.SpriteOf("dust-cloud"));
        // The list of quests opens after the first round, which is long enough to watch the work.
        var low = new Vector2(1.01f, 0.985f);
        scaffold.Loop(Working, 4800).Fade("dust", (0, 0)).Squash(
            "frame", (0, Vector2.One), (300, low), (600, Vector2.One), (1600, Vector2.One), (1900, low),
            (2200, Vector2.One), (3200, Vector2.One), (3500, low), (3800, Vector2.One));
        scaffold.Clip(Falling).Show("frame", (0, "falling"), (240, "bare"))
            .Fade("frame", (0, 1), (520, 1), (900, 0))
            .Scale("dust", (0, 0.4f), (500, 1.4f), (900, 1.7f))
            .Fade("dust", (0, 0), (160, 1), (500, 1), (900, 0));
        return bundle.Add($"scaffold_{size}", scaffold.Finish());
    }

    public SkeletonData MakeBalloons()
    {
        var balloons = new SkeletonDraft().Bone("balloons", "")
            .Slot("balloons", "balloons", art.SpriteOf("balloons"));
        balloons.Loop(Floating, 2600).Turn("balloons", (0, -5), (1300, 5));
        balloons.Clip(Leaving).Move("balloons", (0, default), (1100, new Vector2(0.4f, 3)))
            .Fade("balloons", (0, 1), (700, 1), (1100, 0)).Last(4000);
        return bundle.Add("construction_balloons", balloons.Finish());
    }

    /// <summary>Progress bubble of a construction. The whole scaffold can be tapped, whoever passes in front of it.</summary>
    /// <param name="size">"small" or "large".</param>
    /// <param name="elevation">Height of the bubble above the ground, in pixels.</param>
    public SceneObject MakeDoober(string size, float elevation)
    {
        const float width = 80, height = 100, middle = 46.5f;
        var root = SceneObject.Draft("ConstructionDoober");
        var doober = root.AddComponent<ConstructionDoober>();
        doober.mapTapPriority = Town.SignPriority;
        var touch = root.AddComponent<CircleCollider>();
        touch.Radius = 44 / Artwork.PixelsPerUnit;
        touch.Offset = new Vector2(0, middle / Artwork.PixelsPerUnit);
        var cover = root.AddComponent<BoxCollider>();
        cover.Size = (size == "large" ? new Vector2(280, 200) : new Vector2(150, 130)) / Artwork.PixelsPerUnit;
        cover.Offset = new Vector2(0, cover.Size.Y / 2 - elevation / Artwork.PixelsPerUnit);
        var sign = Pane.InWorld("Sign", art, new Vector2(width, height), SortingLayer.Named("World UI"));
        sign.Object.SetParent(root, keepWorld: false);
        sign.Transform.LocalPosition = new Vector3(0, height / 2 / Artwork.PixelsPerUnit, 0);
        sign.Picture("build-bubble", width / 2, height);
        var ring = sign.Picture("build-progress", width / 2, height - middle);
        (ring.Mode, ring.FillOrigin, ring.FillsClockwise) = (ImageMode.Radial, Side.Top, true);
        (doober.dooberGameObject, doober.filledSprite) = (sign.Object, ring);
        return bundle.Add($"construction_doober_{size}", root);
    }
}

using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Reactions of tables and stations to a tap, and highlights that invite one.</summary>
internal sealed class PlaceMotions(BundleDraft bundle, Artwork inGame)
{
    /// <summary>
    /// Positions of glints that flash one after the other: x in half widths to the right, y in pixels up.
    /// </summary>
    private static readonly Vector2[] s_Glints = [new(-1, 72), new(0.9f, 92), new(0.55f, 40)];

    /// <param name="owner">Object that gets the animator.</param>
    /// <param name="bodies">Objects that move about their own origins.</param>
    public void AddTo(SceneObject owner, string name, float halfWidth, params SceneObject[] bodies) =>
        AddTo(owner, name, halfWidth, isBuiltIn: false, bodies);

    /// <param name="isBuiltIn">Whether it stays in its wall and only stretches a little.</param>
    public void AddTo(SceneObject owner, string name, float halfWidth, bool isBuiltIn, params SceneObject[] bodies)
    {
        var (size, hop) = isBuiltIn ? (0.2f, 0f) : (1f, 14 / Artwork.PixelsPerUnit);
        var (tapped, beckoning) = (new ClipDraft(owner), new ClipDraft(owner));
        foreach (var body in bodies)
        {
            // A tap may interrupt the hop and the glints.
            tapped.Squash(
                    body, (0, Squashed(0.04f)), (60, Squashed(0.09f)), (140, Squashed(-0.04f)), (200, Vector2.One))
                .Move(body, (0, Vector2.Zero));
            beckoning
                .Squash(body,
                    (0, Vector2.One), (130, Squashed(0.1f)), (220, Squashed(-0.07f)), (400, Vector2.One),
                    (470, Squashed(0.08f)), (590, Squashed(-0.04f)), (700, Vector2.One))
                .Move(body,
                    (0, Vector2.Zero), (150, Vector2.Zero),
                    (290, new Vector2(0, hop), Ease.OutQuadratic),
                    (420, Vector2.Zero, Ease.InQuadratic));
        }
        foreach (var (i, place) in s_Glints.Index())
        {
            var (flash, start) = (AddGlint(owner, i, place with { X = place.X * halfWidth }), 200 + 140 * i);
            beckoning.Scale(flash, (0, 0), (start, 0), (start + 200, 1.9f - 0.3f * i), (start + 520, 0))
                .Turn(flash, (start, 0), (start + 520, 90));
            tapped.Scale(flash, (0, 0));
        }

        var animator = owner.AddComponent<PlaceMotion>().m_Animator = owner.AddComponent<Animator>();
        animator.Data = bundle.Add($"{name}_motion", new AnimatorData()
            .AddState("rest", new ClipDraft(owner).Finish())
            .AddState(PlaceMotion.kTappedState, tapped.Finish())
            .AddState(PlaceMotion.kBeckoningState, beckoning.Finish()));

        Vector2 Squashed(float share) => new(1 + size * share, 1 - size * share);
    }

    private SceneObject AddGlint(SceneObject owner, int number, Vector2 pixels)
    {
        var made = SceneObject.Draft($"Glint {number + 1}", owner);
        made.Transform.LocalPosition = new Vector3(pixels / Artwork.PixelsPerUnit, 0);
        made.Transform.LocalScale = new Vector3(0, 0, 1);
        var picture = made.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) = (inGame.SpriteOf("loot-glint"), SortingLayer.Named("World Particles"));
        return made;
    }
}

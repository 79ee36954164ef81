using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the ground behind words as wide as they are, in any language.</summary>
public sealed class GroundOfWords : Component
{
    private const float Margin = 0.12f;

    [Authored] internal SpriteRenderer m_Ground = null!;

    /// <param name="left">Left end of the words, relative to the ground's parent.</param>
    /// <param name="right">Their right end.</param>
    internal static void Fit(SpriteRenderer ground, float left, float right)
    {
        ground.Size = new Vector2(right - left + 2 * Margin, ground.Sprite!.Size.Y);
        ground.Transform.LocalPosition = new Vector3((left + right) / 2, 0, 0);
    }

    protected override void LateFrame()
    {
        var words = GetComponent<WorldLabel>()!.Block.Bounds;
        Fit(m_Ground, words.Min.X, words.Max.X);
    }
}

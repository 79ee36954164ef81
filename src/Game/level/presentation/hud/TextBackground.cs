using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the background behind words as wide as they are, in any language.</summary>
public sealed class TextBackground : Component
{
    private const float Margin = 0.12f;

    [Authored] internal SpriteRenderer m_Background = null!;

    /// <param name="left">Left end of the words, relative to the background's parent.</param>
    /// <param name="right">Their right end.</param>
    internal static void Fit(SpriteRenderer background, float left, float right)
    {
        background.Size = new Vector2(right - left + 2 * Margin, background.Sprite!.Size.Y);
        background.Transform.LocalPosition = new Vector3((left + right) / 2, 0, 0);
    }

    protected override void LateFrame()
    {
        var words = GetComponent<WorldLabel>()!.Block.Bounds;
        Fit(m_Background, words.Min.X, words.Max.X);
    }
}

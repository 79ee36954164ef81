/*
 * Keeps the sprite of an image in step with a flag, even when SetLook exchanges the pair of
 * sprites.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Star that turns yellow when it is reached.</summary>
public sealed class StarMark : Component
{
    [Authored] internal Image m_Image;
    [Authored] internal Sprite m_Full;
    [Authored] internal Sprite m_Empty;
    [Authored] private bool m_IsFull;

    public void SetLook(Sprite full, Sprite empty)
    {
        (m_Full, m_Empty) = (full, empty);
        // Assigning the unchanged value runs the setter, which puts the new sprite on the image.
        IsFull = m_IsFull;
    }

    public bool IsFull
    {
        get => m_IsFull;
        set
        {
            m_IsFull = value;
            m_Image.Sprite = value ? m_Full : m_Empty;
        }
    }
}

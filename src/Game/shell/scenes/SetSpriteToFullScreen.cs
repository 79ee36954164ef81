using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scales the sprite of its object to the size of the screen.</summary>
public sealed class SetSpriteToFullScreen : Component
{
    private (int Width, int Height) m_PrevScreenSize;

    protected override void Started() => Fit();

    protected override void Frame()
    {
        if (Runtime.Display.Size != m_PrevScreenSize)
            Fit();
    }

    private void Fit()
    {
        m_PrevScreenSize = Runtime.Display.Size;
        SpriteUtils.SetSpriteToFullscreenSize(GetComponent<SpriteRenderer>());
    }
}

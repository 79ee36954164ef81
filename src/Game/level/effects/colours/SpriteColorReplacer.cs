using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SpriteColorReplacer(SpriteRenderer sprite) : ColorReplacer(sprite.Colour)
{
    /// <summary>Null while the sprite has its own colour.</summary>
    private Colour? m_Applied;

    public override void Apply(Colour color)
    {
        base.Apply(color);
        m_Applied = color.WithAlpha(OriginalColor.A);
    }

    public override void Revert()
    {
        base.Revert();
        m_Applied = null;
    }

    /// <summary>Applies the colour again, since animation clips may overwrite it.</summary>
    public void Reapply()
    {
        if (m_Applied is { } color)
            Set(color);
    }

    private protected override void Set(Colour color)
    {
        if (sprite != null)
            sprite.Colour = color;
    }
}

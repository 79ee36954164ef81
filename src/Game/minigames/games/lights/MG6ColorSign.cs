using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Symbol for each colour, for players with colour blindness.</summary>
public sealed class MG6ColorSign : Component
{
    /// <summary>Renderer whose colour it represents.</summary>
    [Authored] internal SpriteRenderer m_Coloured = null!;
    [Authored] internal SpriteRenderer m_Sign = null!;
    [Authored] internal Colour[] m_Colors = [];

    /// <summary>In the order of the colours.</summary>
    [Authored] internal Sprite[] m_Signs = [];

    protected override void Frame()
    {
        var known = Array.FindIndex(m_Colors, color => MG6Colors.AreSame(color, m_Coloured.Colour));
        m_Sign.Sprite = known < 0 ? null : m_Signs[known];
    }
}

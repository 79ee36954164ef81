using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Holds a text in which icons stand for what was found.</summary>
public sealed class LootQuantityText : Component
{
    [Authored] internal Label? m_TextWithIcons;

    public Label? TextWithIcons => m_TextWithIcons;
}

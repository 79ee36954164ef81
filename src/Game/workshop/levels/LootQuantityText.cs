using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Contains a text with icons of the loot.</summary>
public sealed class LootQuantityText : Component
{
    [Authored] internal Label? m_TextWithIcons;

    public Label? TextWithIcons => m_TextWithIcons;
}

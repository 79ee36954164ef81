/*
 * Changes the colour of an image while applied. The colour found in Initialize is remembered and
 * put back when the effect ends.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sample effect that is easy to see.</summary>
public sealed class GalleryTint : AApplyToggleBehaviour
{
    [Authored] internal Image m_Image;
    [Authored] internal Colour m_Colour;
    private Colour m_ColourBefore;

    protected override void Initialize() => m_ColourBefore = m_Image.Colour;

    protected override void OnApply(bool applying) => m_Image.Colour = applying ? m_Colour : m_ColourBefore;
}

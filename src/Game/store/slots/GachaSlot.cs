/*
 * Switches the stall between a narrow and a wide layout as chests are added. AddOffer picks the
 * layout from OffersUsed before the base method fills the next offer and raises that count.
 * Arrange applies look, width, chest positions and shift together, so they stay in step.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One chest, or two side by side.</summary>
public sealed class GachaSlot : GlobalStoreSlot
{
    private const float SingleWidth = 440, DualWidth = 640, DualHighlightWidth = 660;

    [Authored] internal Image m_Background;

    /// <summary>Backgrounds for the narrow and the wide stall.</summary>
    [Authored] internal SceneObject m_SingleLook;
    [Authored] internal SceneObject m_DualLook;

    [Authored] internal SceneObject m_SingleContainer;
    [Authored] internal SceneObject[] m_DualContainers = [];

    /// <summary>Stays centred in the visible part of the stall.</summary>
    [Authored] internal SceneObject m_ShiftContainer;

    public override string OfferType => "gacha";

    public override bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        if (OffersUsed == 0)
            Arrange(isDual: false, m_SingleContainer);
        else if (OffersUsed == 1)
        {
            Arrange(isDual: true, m_DualContainers);
            var highlight = SceneObject.FindBelow<GlobalStoreSlotHighlight>(withInactive: true);
            if (highlight != null)
                highlight.SetHighlightWidth(DualHighlightWidth);
        }
        return base.AddOffer(package, tileName, onComplete);
    }

    private void Arrange(bool isDual, params ReadOnlySpan<SceneObject> places)
    {
        SceneNodeView.SetActive(m_SingleLook, !isDual);
        SceneNodeView.SetActive(m_DualLook, isDual);
        m_Background.Transform.SetSize(Axis.Horizontal, isDual ? DualWidth : SingleWidth);
        // The shorter of the two lists sets the limit, so a stall with fewer offers than places,
        // or the reverse, is not indexed past its end.
        for (var i = 0; i < Math.Min(places.Length, m_Offers.Count); i++)
            m_Offers[i].Transform.Position = places[i].Transform.Position;
        // The wide layout is the unshifted one. A single chest gives (440 - 640) / 2 = -100, half
        // the difference between the widths.
        m_ShiftContainer.Transform.LocalPosition =
            m_ShiftContainer.Transform.LocalPosition with { X = isDual ? 0 : (SingleWidth - DualWidth) / 2 };
    }
}

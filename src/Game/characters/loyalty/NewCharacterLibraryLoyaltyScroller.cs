/*
 * Lists a guest's loyalty slots, one below the other, for the venues left after filtering.
 * Populate rebuilds the list from nothing on each call, sizes the content to fit, and hands venue,
 * guest and data to each copied slot, which then decides its own state.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loyalty cards of a guest in all venues that they visit.</summary>
public sealed class NewCharacterLibraryLoyaltyScroller : Component
{
    private const float Edge = 10;

    [Authored] internal CanvasTransform m_Content;

    /// <summary>Has a <see cref="NewCharacterLibraryVenueLoyaltySlot"/>.</summary>
    [Authored] internal SceneObject m_VenueLoyaltySlotPrefab;

    public static bool CharacterAppearsInActiveChapterInVenue(int characterId, int venueId) =>
        LoyaltyUtils.CharacterAppearsInActiveChapterInVenue(characterId, venueId);

    public void Populate(Character config, CharacterData data)
    {
        DismissAllMessageBubblesEvent.Post();
        m_Content.SceneObject.DetachAndDestroyChildren();
        // The old slots are already gone here, so such guests get an empty list.
        if (config.type == Character.Type.Goon
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterLoyaltyUpgrades))
            return;
        int[] venues =
        [
            .. StaticConfigController.Instance.GetVenueIds()
                .Except(LoyaltyUtils.EventVenues)
                .Where(id => id != LoyaltyUtils.CookingVenue && CharacterAppearsInActiveChapterInVenue(config.id, id))
                .Order(),
        ];
        var height = ((CanvasTransform)m_VenueLoyaltySlotPrefab.Transform).SizeDelta.Y;
        // Edge pads top and bottom: three slots of height 200 need 620, and the second one sits at
        // −210.
        m_Content.SetSize(Axis.Vertical, height * venues.Length + 2 * Edge);
        foreach (var (i, id) in venues.Index())
        {
            var slot = m_VenueLoyaltySlotPrefab.CopyUnder(m_Content.SceneObject);
            slot.Transform.LocalPosition = new Vector3(0, -(height * i + Edge), 0);
            // Throws if the prefab has no slot component or the venue id has no config.
            slot.FindBelow<NewCharacterLibraryVenueLoyaltySlot>(withInactive: true)!
                .Populate(StaticConfigController.Instance.GetVenueById(id)!, config, data);
        }
    }
}

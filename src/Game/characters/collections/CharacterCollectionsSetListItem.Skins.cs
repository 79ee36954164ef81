/*
 * Handles the guests' pictures on a skin collection card and the requests that change their skins.
 * SetSlotLayout picks the layout, then LoadAssets works out whether all skins are owned and loads
 * a picture for each spot, which AddIcon places when it arrives. EquipCollectionSkins sends one
 * request per guest to change, and the last answer, counted in m_NumEquipRequestsInFlight,
 * releases the wear buttons.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Guests on the card, and their skins.</remarks>
public sealed partial class CharacterCollectionsSetListItem
{
    /// <summary>
    /// RemoveIcons destroys every Image below this object, so nothing permanent with an Image may
    /// be placed there.
    /// </summary>
    [Authored] internal CanvasTransform m_CharacterImageContainer;

    /// <summary>One layout per number of guests.</summary>
    [Authored] internal SceneObject[] m_LayoutSlots = [];

    [Authored] internal Material m_GrayscaleShader;

    private SceneObject? m_CollectionIconLayout;

    /// <summary>Incremented with each refill, so that pictures loaded for an earlier one are ignored.</summary>
    private int m_Filling;

    private int m_NumEquipRequestsInFlight;

    /// <summary>Puts on all skins of the collection, or each guest's default skin.</summary>
    private void EquipCollectionSkins(bool equip)
    {
        if (m_NumEquipRequestsInFlight > 0)
            return;
        var config = StaticConfigController.Instance;
        // Keeps only guests that need a change: unknown skins, guests without data and those
        // already wearing the target are dropped. If one of three guests already wears the skin,
        // two requests follow.
        var changes = m_CharacterSkinIdsInCollection
            .Select(skin => (Character: config.GetCharacterBySkinId(skin), Skin: skin))
            .Where(static pair => pair.Character is not null)
            .Select(pair => (pair.Character!.id, Skin: equip ? pair.Skin : pair.Character.defaultSkin?.id ?? 0))
            .Where(static pair => CharacterDataUtils.GetCharacterData(pair.id) is { } data && data.CurrentSkinId != pair.Skin)
            .ToArray();
        // Must return before the event below, since without a request no answer would ever
        // announce the end.
        if (changes.Length == 0)
            return;
        CharacterCollectionEquipping.Post(true);
        // Set to the full number before the first request, so an early answer cannot bring it to
        // zero while others are still to be sent.
        m_NumEquipRequestsInFlight = changes.Length;
        foreach (var (character, skin) in changes)
        {
            CharacterHttpController.Instance.IssueEquipSkinRequest(
                character, skin, (succeeded, _) => OnSkinEquipped(succeeded));
            LocalSaveManager.Instance.MarkCharacterSkinIdAsViewed(skin);
        }
    }

    private void OnSkinEquipped(bool succeeded)
    {
        // Failed answers count too, and so do those arriving after the card is destroyed;
        // otherwise the closing event would not be posted and wear buttons would stay disabled.
        m_NumEquipRequestsInFlight--;
        if (succeeded && Live.Exists(this))
            UpdateWearText();
        if (m_NumEquipRequestsInFlight == 0)
            CharacterCollectionEquipping.Post(false);
        if (succeeded)
            AudioManager.Instance.PlaySound("event:/sfx/character_library/character_skin_equip");
    }

    /// <summary>
    /// Matches a layout by its number of children. If none fits, all are hidden and LoadAssets
    /// still checks ownership but loads no pictures.
    /// </summary>
    private void SetSlotLayout()
    {
        var numSkins = Skins.Count();
        m_CollectionIconLayout = null;
        foreach (var layout in m_LayoutSlots)
        {
            layout.IsActive = layout.Children.Count == numSkins;
            if (layout.IsActive)
                m_CollectionIconLayout = layout;
        }
    }

    private void RemoveIcons()
    {
        // Raised so that loads still under way from the previous filling fail the comparison in
        // LoadAssets and add no picture.
        m_Filling++;
        foreach (var icon in m_CharacterImageContainer.SceneObject.FindAllBelow<Image>(withInactive: true))
            icon.SceneObject.DestroyNow();
    }

    private void LoadAssets()
    {
        // Starts as true and is cleared by the first skin not owned. Skins missing from the
        // configuration are skipped, so they neither clear it nor take a spot.
        m_AllSkinsOwned = true;
        var (config, filling, place) = (StaticConfigController.Instance, m_Filling, 0);
        foreach (var entry in Skins)
        {
            var skinId = entry.item!.refId;
            if (config.GetCharacterBySkinId(skinId) is not { } character
                || config.GetCharacterSkinById(skinId) is not { } skin)
                continue;
            // A guest without data yields null here, which counts as not owned.
            var isOwned = CharacterDataUtils.GetCharacterData(character.id)?.OwnedSkins.Contains(skinId) == true;
            m_AllSkinsOwned &= isOwned;
            // The place advances even if the skin turns out to have no icon, so the later guests
            // keep their spots.
            var spot = m_CollectionIconLayout == null ? null : m_CollectionIconLayout.Children.ElementAtOrDefault(place++);
            if (spot != null && (skin.GetIcon("full") ?? skin.GetLargeIcon()) is { } icon)
                DLCController.Instance.AssetLoader.LoadAsync<Sprite>(icon.Path, (_, sprite) =>
                {
                    // The load may fail, or finish after the card was destroyed or refilled; a
                    // late picture would otherwise appear beside the new ones.
                    if (sprite != null && Live.Exists(this) && filling == m_Filling)
                        AddIcon(spot, sprite, isOwned);
                });
        }
    }

    private void AddIcon(SceneObject spot, Sprite sprite, bool isOwned)
    {
        // The picture takes no rays, so it does not catch presses meant for the card, and a skin
        // not yet owned is drawn with the grayscale material.
        var image = SceneObject.Create(sprite.Name, spot, new CanvasTransform()).AddComponent<Image>();
        (image.Sprite, image.TakesRays, image.Material) = (sprite, false, isOwned ? null : m_GrayscaleShader);
        // Needs the sprite assigned above, because the size is taken from it.
        image.TakeNativeSize();
        // Busts stand on the lower edge of the picture.
        image.Transform.Pivot = new Vector2(0.5f, 0);
        (image.Transform.AnchoredPosition, image.Transform.LocalScale) = (Vector2.Zero, Vector3.One);
    }
}

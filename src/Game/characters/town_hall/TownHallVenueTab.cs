using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restaurants with their stars, and buttons that open them.</summary>
public sealed class TownHallVenueTab : TownHallTabContents
{
    [Authored] internal ScrollView m_ScrollRect;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal float m_MarginTop;
    [Authored] internal float m_SlotGap;
    [Authored] internal SceneObject m_GoButton;

    private readonly List<TownHallVenueSlot> m_Slots = [];
    private TownHallVenueSlot? m_SelectedSlot;

    public override bool HasFilter => false;

    public TownHallVenueSlot? CreateSlot()
    {
        if (m_ScrollRect.Content == null)
            return null;
        var content = m_ScrollRect.Content;
        var slot = m_SlotPrefab.CopyUnder(content.SceneObject).GetComponent<TownHallVenueSlot>()!;
        slot.Transform.LocalScale = Vector3.One;
        m_Slots.Add(slot);
        var height = TownHallModal.GetObjectMaxImageHeight(slot.SceneObject) + m_SlotGap;
        content.SetSize(Axis.Vertical, m_MarginTop + height * m_Slots.Count);
        foreach (var (i, other) in m_Slots.Index())
            other.Transform.LocalPosition = new Vector3(0, -(m_MarginTop + height * i), 0);
        return slot;
    }

    public void SelectSlot(TownHallVenueSlot slot)
    {
        m_SelectedSlot = slot;
        SceneNodeView.SetActive(
            m_GoButton, slot.Venue is { } venue && LevelSelectionController.IsVenueUnlocked(venue.id));
        foreach (var other in m_Slots)
        {
            if (other == slot)
                other.Select();
            else
                other.Deselect();
        }
    }

    public void OnGoButtonTapped()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_sparkle");
        if (m_SelectedSlot != null && m_SelectedSlot.Venue is { } venue
            && SceneManager.Instance.PopScene(SceneObject.Scene))
            MapCameraManager.Instance.CameraPanZoomToVenue(venue.id, null);
    }

    public void Scrolled(Vector2 position) { }

    protected override void Created()
    {
        if (m_ScrollRect.Content != null)
        {
            m_ScrollRect.Content.SceneObject.DetachAndDestroyChildren();
            m_ScrollRect.Moved.Add(Scrolled);
        }
        var config = StaticConfigController.Instance;
        // The van has no stars.
        foreach (var id in config.GetVenueIds().Where(id => config.GetStarsForVenue(id) > 0))
        {
            var slot = CreateSlot();
            if (slot == null)
                break;
            slot.Populate(config.GetVenueById(id)!);
            slot.Deselect();
        }
        SceneNodeView.SetActive(m_GoButton, false);
    }

    protected override void Enabled() => UpdateTitle("TownHall:Venues:Title");
}

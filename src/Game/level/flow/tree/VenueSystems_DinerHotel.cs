/*
 * Composes the whole frame of a seated venue: taps are read first, the level rules, attendant,
 * guests and helper act on them in turn, and the scene is updated last.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems of venues in which guests are seated and served.</summary>
public sealed class VenueSystems_DinerHotel : ActivatableFeature
{
    /// <summary>
    /// Kept so that CancelDestination can be passed on; it runs because it is also added as a
    /// child.
    /// </summary>
    private readonly AttendantSystems_DinerHotel m_Attendant;

    public VenueSystems_DinerHotel(Contexts contexts)
    {
        Add(new UISystems(contexts));
        Add(new UpdateInGameLevelStarsSystem(contexts));
        Add(new PositionStarsAlongProgressBarSystem(contexts));
        Add(new LevelSystems_DinerHotel(contexts));
        Add(new BoostSystems(contexts));
        Add(m_Attendant = new AttendantSystems_DinerHotel(contexts));
        Add(new CustomerSystems_DinerHotel(contexts));
        Add(new CustomerSelectionModeSystems(contexts));
        Add(new HelperSystems(contexts));
        Add(new EventSystems(contexts));
        // Last, so that the scene shows the changes of this frame and not those of the frame
        // before.
        Add(new LateExecuteSystems(contexts));
    }

    public CancelDestinationSystem CancelDestination => m_Attendant.CancelDestination;
}

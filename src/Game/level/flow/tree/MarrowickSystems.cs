using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// All systems of a level in their order of execution. Later systems see a change in the same frame, earlier ones in
/// the next. One instance serves all levels, so systems must reset their state.
/// </summary>
public sealed class MarrowickSystems : Feature
{
    public MarrowickSystems(Contexts contexts)
    {
        Add(new InputSystems(contexts));
        Add(DinerHotel = new VenueSystems_DinerHotel(contexts));
        Add(Cooking = new VenueSystems_Cooking(contexts));
        Add(new AudioSystems(contexts));
        Add(Tutorial = new TutorialSystems(contexts));
    }

    public VenueSystems_DinerHotel DinerHotel { get; }

    public VenueSystems_Cooking Cooking { get; }

    public TutorialSystems Tutorial { get; }

    /// <summary>The only system that developers can switch off individually.</summary>
    public CancelDestinationSystem CancelDestination => DinerHotel.CancelDestination;
}

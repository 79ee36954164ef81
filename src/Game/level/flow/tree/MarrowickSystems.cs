using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Every rule of a level, in the order in which a frame runs them. What a system changes, those after it see in the
/// same frame and those before it in the next. One tree serves all levels, so systems reset what they remember.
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

    /// <summary>The one system that a developer may switch off by itself.</summary>
    public CancelDestinationSystem CancelDestination => DinerHotel.CancelDestination;
}

using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What taps, strokes and landings do to the stations of a kitchen.</summary>
public sealed class UseSystems : Feature
{
    public UseSystems(Contexts contexts)
    {
        Add(new UseBaseIngredientStationSystem(contexts));
        Add(new AutoSendIngredientSystem(contexts));
        Add(new InterpolateUpwardSwipeSystem(contexts));
        Add(new UseModStationFromUpwardSwipeSystem(contexts));
        Add(new UseModStationFromTapSystem(contexts));
        Add(new UseModStationFromFlightSystem(contexts));
        Add(new UseOrderCollectorFeederStationSystem(contexts));
        Add(new RetryOutputModSystem(contexts));
    }
}

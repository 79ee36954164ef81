namespace Marrowick.Game;

/// <summary>Diners and hotels: the shift ends when its time is up or all of its parties have left.</summary>
public sealed class TryToEndLevelSystem_DinerHotel(Contexts contexts) : ATryToEndLevelSystem(contexts)
{
    protected override bool IsPlayOver => HasLevelTimerEnded || HaveAllComeAndGone;

    protected override void PostEnd(bool quitLevel) => VenueLevelEnded.Post(quitLevel);
}

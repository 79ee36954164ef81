namespace Marrowick.Game;

/// <summary>A shift ends with its time, or as soon as all of its parties have come and gone.</summary>
public sealed class TryToEndLevelSystem_DinerHotel(Contexts contexts) : ATryToEndLevelSystem(contexts)
{
    protected override bool IsPlayOver => HasLevelTimerEnded || HaveAllComeAndGone;

    protected override void PostEnd(bool quitLevel) => VenueLevelEnded.Post(quitLevel);
}

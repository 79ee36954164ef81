namespace Marrowick.Game;

/// <summary>A counter in a venue, whose digits stand still while the level does.</summary>
public sealed class VenueDigitSpineScheduler : DigitSpineScheduler
{
    protected override void Enabled()
    {
        Init();
        PauseLevelSystem.OnLevelPaused += SetIsPaused;
    }

    protected override void Disabled() => PauseLevelSystem.OnLevelPaused -= SetIsPaused;
}

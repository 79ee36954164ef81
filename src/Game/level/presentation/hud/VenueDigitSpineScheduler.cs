namespace Marrowick.Game;

/// <summary>Digit counter in a venue that pauses with the level.</summary>
public sealed class VenueDigitSpineScheduler : DigitSpineScheduler
{
    protected override void Enabled()
    {
        Init();
        PauseLevelSystem.OnLevelPaused += SetIsPaused;
    }

    protected override void Disabled() => PauseLevelSystem.OnLevelPaused -= SetIsPaused;
}

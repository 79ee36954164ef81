namespace Marrowick.Game;

/// <summary>Keeps the time.</summary>
public interface IMGTimeUpdater
{
    /// <summary>The seconds that are left.</summary>
    Action<float>? UpdateTimer { get; set; }

    void CalculateTime(int time);
}

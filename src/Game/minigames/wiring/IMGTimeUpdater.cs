namespace Marrowick.Game;

/// <summary>Keeps the time.</summary>
public interface IMGTimeUpdater
{
    /// <summary>Receives the remaining seconds.</summary>
    Action<float>? UpdateTimer { get; set; }

    void CalculateTime(int time);
}

namespace Marrowick.Game;

/// <summary>Keeps the number of lives.</summary>
public interface IMGLifeUpdater
{
    /// <summary>Receives the remaining number of lives.</summary>
    Action<int>? UpdateLife { get; set; }

    /// <param name="life">Number of lives lost.</param>
    void CalculateLife(int life);
}

namespace Marrowick.Game;

/// <summary>Keeps the lives.</summary>
public interface IMGLifeUpdater
{
    /// <summary>How many are left.</summary>
    Action<int>? UpdateLife { get; set; }

    /// <param name="life">How many are lost.</param>
    void CalculateLife(int life);
}

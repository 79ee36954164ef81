namespace Marrowick.Game;

/// <summary>Something in a game that costs lives.</summary>
public interface IMGLifeUpdateTrigger
{
    /// <summary>How many are lost; below 0 the player gets some.</summary>
    Action<int>? UpdateLife { get; set; }
}

namespace Marrowick.Game;

/// <summary>Event source that costs lives.</summary>
public interface IMGLifeUpdateTrigger
{
    /// <summary>Receives the number of lives lost; negative for a gain.</summary>
    Action<int>? UpdateLife { get; set; }
}

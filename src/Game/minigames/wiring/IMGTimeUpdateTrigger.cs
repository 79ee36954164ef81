namespace Marrowick.Game;

public interface IMGTimeUpdateTrigger
{
    /// <summary>Receives the new remaining time in seconds.</summary>
    Action<int>? UpdateTime { get; set; }
}

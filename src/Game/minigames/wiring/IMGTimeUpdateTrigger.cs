namespace Marrowick.Game;

public interface IMGTimeUpdateTrigger
{
    /// <summary>The seconds that are left from now on.</summary>
    Action<int>? UpdateTime { get; set; }
}

namespace Marrowick.Game;

/// <summary>Type of reminder.</summary>
public interface IScheduleNotification
{
    void Cancel();

    /// <summary>Returns whether it is configured.</summary>
    bool Validate();

    /// <returns>False when there is no reason for a reminder.</returns>
    bool Schedule();
}

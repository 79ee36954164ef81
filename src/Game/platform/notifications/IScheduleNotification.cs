namespace Marrowick.Game;

/// <summary>One kind of reminder.</summary>
public interface IScheduleNotification
{
    void Cancel();

    /// <summary>Whether the configuration has it.</summary>
    bool Validate();

    /// <returns>False when there is nothing to remind the player of.</returns>
    bool Schedule();
}

namespace Pellidor;

/// <summary>Source of messages in the <see cref="Log"/>.</summary>
/// <typeparam name="T">Log categories.</typeparam>
public interface ILoggable<out T> where T : struct, Enum
{
    T LogCategory { get; }
}

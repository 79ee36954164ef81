namespace Pellidor;

/// <summary>Something that writes to the <see cref="Log"/>.</summary>
/// <typeparam name="T">The categories that it knows.</typeparam>
public interface ILoggable<out T> where T : struct, Enum
{
    T LogCategory { get; }
}

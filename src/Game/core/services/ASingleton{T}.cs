using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Marrowick.Game;

/// <summary>
/// Base class of managers: one instance per running engine, created on first access, and again after
/// <see cref="Destroy"/>. It survives a restart of the game: see <see cref="ASingleton.ForgetPlayer"/>.
/// </summary>
public abstract class ASingleton<T> : ASingleton where T : ASingleton<T>, new()
{
    /// <summary>
    /// Null only when called from within the constructor of <typeparamref name="T"/>, which is logged.
    /// </summary>
    public static T Instance => Place.Instance ?? Create()!;

    public static T? InstanceOrNull => Place.Instance;

    public static bool InstanceExists => Place.Instance is not null;

    private static Seat Place => GameState.Of<Seat>();

    /// <summary>Sets the instance unless there is one.</summary>
    public static void Provide(T instance)
    {
        if (Place.Instance is null)
            Keep(instance);
    }

    public static bool CreateIfNeeded() => (Place.Instance ?? Create()) is not null;

    /// <summary>Overrides release their resources, then call the base.</summary>
    public virtual void Destroy()
    {
        if (!ReferenceEquals(Place.Instance, this))
            return;
        Place.Instance = null;
        Existing.Remove(this);
    }

    public override string ToString() => $"ASingleton<{typeof(T).FullName}>(NumCreated={Place.NumCreated})";

    private static T? Create()
    {
        var place = Place;
        if (place.IsConstructing)
        {
            DebugUtils.LogError(
                $"{typeof(T).FullName}.Instance: Constructing a new instance while a previous instance is constructing "
                + "might cause an infinite loop. Returning null. If you need a circular reference, one option is "
                + "`IInitialize` interface.",
                maxRepetitions: 4);
            return null;
        }

        T made;
        place.IsConstructing = true;
        try
        {
            made = new T();
            Keep(made);
            place.NumCreated++;
        }
        catch (TargetInvocationException wrapped) when (wrapped.InnerException is { } fault)
        {
            ExceptionDispatchInfo.Throw(fault);
            throw;
        }
        finally
        {
            place.IsConstructing = false;
        }
        (made as IInitialize)?.Initialize();
        return made;
    }

    private static void Keep(T instance)
    {
        Place.Instance = instance;
        Existing.Add(instance);
    }

    private sealed class Seat
    {
        public T? Instance;
        public bool IsConstructing;
        public int NumCreated;
    }
}

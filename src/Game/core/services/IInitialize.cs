namespace Marrowick.Game;

/// <summary>Initialisation after the constructor, for singletons with circular references.</summary>
public interface IInitialize
{
    /// <summary>Called right after construction, when <c>Instance</c> is already set.</summary>
    void Initialize();
}

namespace Marrowick.Game;

/// <summary>A singleton that refers to others which refer back to it does so here, not in its constructor.</summary>
public interface IInitialize
{
    /// <summary>Right after the construction, when <c>Instance</c> answers already.</summary>
    void Initialize();
}

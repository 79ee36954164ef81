namespace Marrowick.Game;

/// <summary>Marks the module that answers for tags.</summary>
public interface ITags;

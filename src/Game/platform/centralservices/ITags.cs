namespace Marrowick.Game;

/// <summary>Module that provides tags.</summary>
public interface ITags;

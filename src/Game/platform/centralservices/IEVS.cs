namespace Marrowick.Game;

/// <summary>Marks the module that verifies e-mail addresses.</summary>
public interface IEVS;

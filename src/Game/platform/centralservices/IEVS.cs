namespace Marrowick.Game;

/// <summary>Module that verifies email addresses.</summary>
public interface IEVS;

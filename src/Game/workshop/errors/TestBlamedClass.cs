namespace Marrowick.Game;

/// <summary>Calls what logs an error on its behalf.</summary>
public class TestBlamedClass;

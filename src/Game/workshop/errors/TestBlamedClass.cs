namespace Marrowick.Game;

/// <summary>Calls a method that attributes its error to this class.</summary>
public class TestBlamedClass;

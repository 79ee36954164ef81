namespace Marrowick.Entities;

/// <summary>A group of systems that together implement one feature of the game.</summary>
public class Feature : SystemGroup;

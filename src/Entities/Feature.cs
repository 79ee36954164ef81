namespace Marrowick.Entities;

/// <summary>A group of systems that together make one part of the game.</summary>
public class Feature : SystemGroup;

namespace Marrowick.Game;

/// <summary>Lets its object appear once the configuration is there.</summary>
public sealed class StaticConfigLoadedActivator : AllOfActivator;

namespace Marrowick.Game;

/// <param name="shown">The loading screen covers everything; otherwise it has gone.</param>
public delegate void CompleteTransitionDelegate(bool shown);

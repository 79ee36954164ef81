namespace Marrowick.Game;

/// <param name="shown">True when the loading screen covers everything, false when it is gone.</param>
public delegate void CompleteTransitionDelegate(bool shown);
